import { expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage } from '@/testing/notes';
import { isTooLong } from './isTooLong';

const rows = (count: number) => [aChecklist('l', Array(count).fill('Something to buy'))];
const text = (letters: number): Segment[] => [{ id: 's', type: 'text', text: 'x'.repeat(letters) }];
const note = (segments: readonly Segment[], title = '') =>
  ({ format: 1, kind: 'note', block: aNote('n', { title, segments }) }) as const;
const page = (notes: number, segments: readonly Segment[]) => {
  const blocks = Array.from({ length: notes }, (_, index) => aNote(`n${index}`, { segments }));
  return { format: 1, kind: 'page', page: aPage('p'), blocks, removed: {} } as const;
};

it.each([
  ['a very long list', note(rows(4000)), false],
  ['a list without end', note(rows(6000)), true],
  ['half a novel', note(text(250_000)), false],
  ['a text without end', note(text(350_000)), true],
  ['a title without end', note([], 'x'.repeat(20_000)), true],
  ['a page with hundreds of lists', page(400, rows(30)), false],
  ['a page without end', page(2000, rows(30)), true],
])('tells whether %s is too long', (_, doc, isLong) => {
  expect(isTooLong(doc)).toBe(isLong);
});
