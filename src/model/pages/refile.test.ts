import { expect, it } from 'vitest';
import { aPage, noteData } from '@/testing/notes';
import { pageFolders } from './folders';
import { refile } from './refile';

const data = noteData(
  [],
  [
    aPage('both', { folders: ['Work', 'Home'] }),
    aPage('work', { folder: 'work' }),
    aPage('home', { folders: ['Home'] }),
    aPage('odd', { folders: ['constructor', '50%/50%?'] }),
  ],
);
const after = (from: string, to: string) => {
  const { pages } = refile(data, from, to, 9);
  return Object.values(pages).map((page) => pageFolders(page).join(' + '));
};

it.each<[string, string, string[]]>([
  [
    'Work',
    '  Summer   trips  ',
    ['Summer trips + Home', 'Summer trips', 'Home', 'constructor + 50%/50%?'],
  ],
  ['Work', 'Home', ['Home', 'Home', 'Home', 'constructor + 50%/50%?']],
  ['WORK', '', ['Home', '', 'Home', 'constructor + 50%/50%?']],
  ['constructor', 'toString', ['Work + Home', 'work', 'Home', 'toString + 50%/50%?']],
  ['50%/50%?', '', ['Work + Home', 'work', 'Home', 'constructor']],
])('moves the pages of "%s" to "%s"', (from, to, folders) => {
  expect(after(from, to)).toEqual(folders);
});

it('updates the time only of pages that it changes', () => {
  const { pages } = refile(data, 'Work', 'Office', 9);
  expect([pages.both?.updatedAt, pages.home]).toEqual([9, data.pages.home]);
  expect(refile(data, 'Nobody', 'Office', Date.now())).toBe(data);
});
