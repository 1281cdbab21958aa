import { describe, expect, it } from 'vitest';
import {
  folderList,
  folderLook,
  folderName,
  folderPatch,
  inFolder,
  loosePages,
  moveLook,
  pageFolders,
  pagesInFolder,
  renameIn,
  toggleFolder,
} from './folders';

describe('folder names', () => {
  it.each([
    ['  Road\t\n trips\u00a0 ', 'Road trips'],
    [' \n ', ''],
    [`${'a'.repeat(39)} tail`, 'a'.repeat(39)],
    [`${'a'.repeat(39)}🏝️`, 'a'.repeat(39)],
  ])('are cleaned: %j', (typed, name) => {
    expect(folderName(typed)).toBe(name);
  });
});

describe("a page's folders", () => {
  const page = { folder: 'Work', folders: ['Work', ' work ', '', 'Family'] };

  it('come from the list, or from the older single field when there is none', () => {
    expect(pageFolders(page)).toEqual(['Work', 'Family']);
    expect(pageFolders({ folder: 'Work' })).toEqual(['Work']);
    expect(pageFolders({ folder: 'Work', folders: [] })).toEqual([]);
  });

  it('are written to both fields, and cleared in both', () => {
    expect(folderPatch(['Trips', 'TRIPS', 'Food'])).toEqual({
      folder: 'Trips',
      folders: ['Trips', 'Food'],
    });
    expect({ folder: 'Old', folders: ['Old'], ...folderPatch([' ']) }).toEqual({});
  });

  it('change by name, whatever its letter case', () => {
    expect(toggleFolder(page, 'FAMILY')).toEqual(['Work']);
    expect(toggleFolder(page, ' Food ')).toEqual(['Work', 'Family', 'Food']);
    expect(renameIn(page, 'work', 'Office')).toEqual(['Office', 'Family']);
    expect(renameIn(page, 'work', ' ')).toEqual(['Family']);
    expect(folderPatch(renameIn(page, 'work', 'family')).folders).toEqual(['family']);
  });
});

it('lists every folder in use, named as it was first met', () => {
  const pages = [
    { folders: ['work', 'Étude'] },
    { folder: 'Work' },
    { folders: ['Family', 'constructor'] },
    {},
  ];
  expect(folderList(pages)).toEqual([
    { name: 'constructor', count: 1 },
    { name: 'Étude', count: 1 },
    { name: 'Family', count: 1 },
    { name: 'work', count: 2 },
  ]);
  expect(pagesInFolder(pages, 'WORK')).toEqual([pages[0], pages[1]]);
  expect(loosePages(pages)).toEqual([{}]);
  expect(inFolder({}, '')).toBe(false);
});

describe('folder looks', () => {
  const looks = { work: { emoji: '🔨' }, family: { color: 'red' } } as const;

  it('are found by name, and empty when there is none', () => {
    expect(folderLook(looks, ' Work ')).toBe(looks.work);
    expect(folderLook(looks, 'constructor')).toEqual({});
    expect(folderLook(undefined, 'Work')).toEqual({});
  });

  it('move with a rename', () => {
    expect(moveLook(looks, 'Work', 'Family')).toEqual({ family: looks.work });
    expect(moveLook(looks, 'Work', '')).toEqual({ family: looks.family });
    expect(moveLook(looks, 'Work', 'WORK')).toBe(looks);
    expect(moveLook(looks, 'constructor', 'Trips')).toBe(looks);
  });
});
