import { expect, it } from 'vitest';
import { aNote, aPage, noteData } from '@/testing/notes';
import { reviveRestored } from './tombstone';

it('makes restored notes younger than their deletion', () => {
  const merged = noteData([aNote('a'), aNote('b'), aNote('here')], [aPage('p')]);
  const before = noteData([aNote('here')]);
  const revived = reviveRestored(before, merged, { a: 50, p: 200, here: 50, gone: 9 }, 100);
  expect(revived.blocks.a?.updatedAt).toBe(100);
  expect(revived.pages.p?.updatedAt).toBe(201);
  expect(revived.blocks.b).toBe(merged.blocks.b);
  expect(revived.blocks.here).toBe(merged.blocks.here);
  expect(reviveRestored(before, merged, { here: 50 }, 100)).toBe(merged);
});
