import { expect, it } from 'vitest';
import type { Block, Page, Segment } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { suggestPageTitle } from './suggestPageTitle';

const suggest = (notes: readonly Partial<Block>[], page: Partial<Page> = {}) => {
  const blocks = notes.map((note, index) => aNote(`n${index}`, { pageId: 'p', ...note }));
  const data = noteData(blocks, [aPage('p', page)]);
  return suggestPageTitle(data, data.pages.p as Page);
};
const heading = (text: string): Segment => ({ id: text, type: 'heading', level: 1, text });
const text = (typed: string): Segment => ({ id: typed, type: 'text', text: typed });

it.each<[string, Partial<Block>[], string | null]>([
  ['nothing', [], null],
  ['a note’s title', [{ title: '**shopping**: ' }], 'Shopping'],
  [
    'a heading below the default title',
    [{ title: 'My Note', segments: [heading('Day one')] }],
    'Day one',
  ],
  ['a typed title that looks like the default', [{ title: 'my note' }], 'My note'],
  [
    'the next title when the first is long',
    [{ title: 'One two three four five' }, { title: 'Rome' }],
    'Rome',
  ],
  [
    'a later title before any text',
    [{ segments: [text('Packing list:\nsocks\nshoes')] }, { title: 'Rome' }],
    'Rome',
  ],
  [
    'what a text is about',
    [{ title: 'My Note', segments: [text('Packing list:\nsocks\nshoes')] }],
    'Packing list',
  ],
  ['a name too long to be one', [{ title: 'x'.repeat(41) }], null],
])('suggests %s', (_, notes, title) => {
  expect(suggest(notes)).toBe(title);
});

it('returns nothing for a page with a title', () => {
  expect(suggest([{ title: 'Rome' }], { title: 'Holiday' })).toBeNull();
});
