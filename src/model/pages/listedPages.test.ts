import { expect, it } from 'vitest';
import { aPage } from '@/testing/notes';
import { listedPages, type PagesChoice } from './listedPages';

const all = [
  aPage('loose', { tags: ['Work'] }),
  aPage('filed', { folders: ['Trips'], tags: ['work'] }),
  aPage('older', { folder: 'Trips' }),
];
const browsing: PagesChoice = {
  tag: undefined,
  searching: false,
  showFiled: false,
  focusPages: [],
};

it.each<[string, Partial<PagesChoice>, string[], number]>([
  ['pages in no folder while browsing', {}, ['loose'], 2],
  ['all when the user wants so', { showFiled: true }, ['loose', 'filed', 'older'], 0],
  ['all to search in', { searching: true }, ['loose', 'filed', 'older'], 0],
  ['those with the tag, in folders or not', { tag: 'WORK' }, ['loose', 'filed'], 0],
  ['only what the focus names', { searching: true, focusPages: ['older'] }, ['older'], 0],
])('lists %s', (_, choice, ids, filed) => {
  const listed = listedPages(all, { ...browsing, ...choice });
  expect(listed.pages.map(({ id }) => id)).toEqual(ids);
  expect(listed.filed).toBe(filed);
});
