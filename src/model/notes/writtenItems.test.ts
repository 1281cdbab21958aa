import { expect, it } from 'vitest';
import { aChecklist, aNote } from '@/testing/notes';
import { blockAllDone } from './writtenItems';

it.each([
  [['✓ a', '✓ b', ''], true],
  [['✓ a', 'b'], false],
  [['✓ ', ''], false],
  [[], false],
])('tells whether %j are all done: %s', (texts, done) => {
  expect(blockAllDone(aNote('a', { segments: [aChecklist('x', texts)] }))).toBe(done);
});
