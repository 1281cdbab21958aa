import { expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import { looseEnds } from '@/model/notes/looseEnds';
import { savedBlocks } from '@/model/notes/noteLists';
import { aNote, noteData } from '@/testing/notes';
import { folderList, loosePages } from './folders';
import { sampleData } from './sampleData';

const TODAY = '2026-03-31';
const NOW = new Date(2026, 2, 31, 12).getTime();

it('fills an empty application with notes around today, and pages', () => {
  const data = sampleData(EMPTY_DATA, TODAY, NOW);
  const pages = Object.values(data.pages);
  expect(Object.keys(data.days)).toHaveLength(10);
  expect(Object.values(data.days).flat()).toHaveLength(20);
  expect(pages.flatMap((page) => page.blockIds)).toHaveLength(16);
  expect(savedBlocks(data)).toHaveLength(2);
  expect(loosePages(pages)).toEqual([pages[7]]);
  expect(folderList(pages)).toEqual([
    { name: 'Family', count: 2 },
    { name: 'Fitness', count: 2 },
    { name: 'Food', count: 2 },
    { name: 'Trips', count: 1 },
    { name: 'Work', count: 2 },
  ]);
  expect(looseEnds(data, TODAY, []).map((looseEnd) => looseEnd.dayKey)).toEqual([
    '2026-03-30',
    '2026-03-26',
  ]);
});

it('adds samples to existing notes, also a second time', () => {
  const own = noteData([aNote('own', { dayKey: TODAY })]);
  const twice = sampleData(sampleData(own, TODAY, NOW), TODAY, NOW);
  expect(twice.days[TODAY]?.[0]).toBe('own');
  expect(twice.blocks.own).toBe(own.blocks.own);
  expect(Object.keys(twice.blocks)).toHaveLength(1 + 2 * 36);
  expect(Object.keys(twice.pages)).toHaveLength(16);
});
