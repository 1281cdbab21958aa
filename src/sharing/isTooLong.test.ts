import { expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage } from '@/testing/notes';
import { isTooLong } from './isTooLong';

const rows = (count: number) => [aChecklist('l', Array(count).fill('Something to buy'))];
const plan = (count: number): Segment[] => {
  const items = Array.from({ length: count }, (_, index) => ({
    ...{ id: `mbx2k9f40001x${index}`, label: '09:00' },
    text: 'A line as long as most of them are, and then some more of it',
  }));
  return [{ id: 't', type: 'timeline', items }];
};
const text = (letters: number, letter = 'x'): Segment[] => [
  { id: 's', type: 'text', text: letter.repeat(letters) },
];
const note = (segments: readonly Segment[], title = '') =>
  ({ format: 1, kind: 'note', block: aNote('n', { title, segments }) }) as const;
const page = (notes: number, segments: readonly Segment[]) => {
  const blocks = Array.from({ length: notes }, (_, index) => aNote(`n${index}`, { segments }));
  return { format: 1, kind: 'page', page: aPage('p'), blocks, removed: {} } as const;
};

it.each([
  ['a very long list', note(rows(4000)), false],
  ['a very long plan', note(plan(4000)), false],
  ['a list without end', note(rows(7000)), true],
  ['half a novel', note(text(250_000)), false],
  ['a long text in Thai', note(text(50_000, 'สวัสดี ')), false],
  ['a word without end in Thai', note(text(20_000, 'ก')), true],
  ['a text without end', note(text(450_000)), true],
  ['nothing but empty lines', note(text(50_000, '\n')), true],
  ['a title without end', note([], 'x'.repeat(20_000)), true],
  ['a title with hundreds of lines', note([], '\n'.repeat(500)), true],
  ['a page with hundreds of lists', page(400, rows(30)), false],
  ['a page without end', page(2000, rows(30)), true],
])('tells whether %s is too long', (_, doc, isLong) => {
  expect(isTooLong(doc)).toBe(isLong);
});
