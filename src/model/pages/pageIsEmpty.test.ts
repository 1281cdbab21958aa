import { expect, it } from 'vitest';
import type { Block, Page } from '@/model/records';
import { aChecklist, aNote, aPage, aPageDate, aShare, noteData } from '@/testing/notes';
import { pageIsEmpty } from './pageIsEmpty';

const date = aPageDate('2026-03-07');
const shared = aShare();

it.each<[string, Partial<Page>, Partial<Block>[], boolean]>([
  ['nothing', {}, [], true],
  ['blanks', { title: ' ', subtitle: '\n', tags: [], pinned: false }, [], true],
  ['notes without words', {}, [{}, { title: 'My Note', segments: [aChecklist('l', [''])] }], true],
  ['a note with words', {}, [{}, { segments: [aChecklist('l', ['Milk'])] }], false],
  ['only a subtitle', { subtitle: 'With Ana' }, [], false],
  ['a date', { date }, [], false],
  ['a cover', { emoji: '📝' }, [], false],
  ['a tag', { tags: ['Work'] }, [], false],
  ['a folder, as pages once named it', { folder: 'Trips' }, [], false],
  ['people', { shared }, [], false],
])('a page with %s', (_, fields, notes, isEmpty) => {
  const blocks = notes.map((note, index) => aNote(`n${index}`, { ...note, pageId: 'page' }));
  const data = noteData(blocks, [aPage('page', fields)]);
  expect(pageIsEmpty(data, data.pages.page as Page)).toBe(isEmpty);
});
