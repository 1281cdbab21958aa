import { expect, it } from 'vitest';
import { aNote, aPage, noteData } from '@/testing/notes';
import { findPages } from './findPages';

const data = noteData(
  [
    aNote('visit', { pageId: 'cafe', title: 'Plans' }),
    aNote('code', { pageId: 'safe', title: 'Bank code' }),
  ],
  [
    aPage('cafe', { title: 'Café', subtitle: 'By the canal', tags: ['Town'] }),
    aPage('safe', { title: 'Safe', subtitle: 'Bank', tags: ['money'], locked: true }),
  ],
);
const found = (query: string) =>
  findPages(data, Object.values(data.pages), query).map(({ id }) => id);

it.each([
  ['cafe plan', ['cafe']],
  ['CAFÉ  canal town', ['cafe']],
  ['cafe bank', []],
  ['  ', ['cafe', 'safe']],
])('finds "%s"', (query, ids) => {
  expect(found(query)).toEqual(ids);
});

it('finds a locked page by its title and tags only', () => {
  expect([found('safe'), found('money')]).toEqual([['safe'], ['safe']]);
  expect([found('code'), found('bank'), found('locked')]).toEqual([[], [], []]);
});
