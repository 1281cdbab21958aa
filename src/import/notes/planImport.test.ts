import { expect, it, test } from 'vitest';
import { importId } from '@/model/importId';
import { EMPTY_DATA } from '@/model/kinds';
import { aNote, frozen, noteData } from '@/testing/notes';
import type { ImportNote } from './importNote';
import { importSummary } from './importSummary';
import { applyImport, isLong, planImport, undoImport } from './planImport';

const DAY = '2026-03-02';
const at = (hour: number) => new Date(2026, 2, 2, hour).getTime();

const imported = (key: string, fields: Partial<ImportNote> = {}): ImportNote => ({
  key,
  source: 'keep',
  title: key,
  text: 'x',
  createdAt: at(12),
  editedAt: at(13),
  ...fields,
});

it('gives a note the same id in each import', () => {
  expect(importId('abc')).toBe('imp7aigaz22ci');
});

test.each<[Partial<ImportNote>, boolean]>([
  [{ text: 'x'.repeat(2000) }, false],
  [{ text: 'x'.repeat(2001) }, true],
  [{ text: 'x\n'.repeat(39) }, false],
  [{ text: 'x\n'.repeat(40) }, true],
  [{ text: 'x', items: Array.from({ length: 40 }, () => ({ text: 'a', done: false })) }, true],
  [{ text: 'a\n## b' }, true],
  [{ text: '#a\n#### b\n ## c' }, false],
])('decides whether a note is long enough for a page (case %#)', (fields, isPage) => {
  expect(isLong(imported('a', fields))).toBe(isPage);
});

it('puts short notes on their days and makes pages of long ones', () => {
  const items = [{ text: 'Milk', done: true }];
  const data = noteData([
    aNote('late', { createdAt: at(18) }),
    aNote('early', { createdAt: at(8) }),
  ]);
  const [short, empty, long] = ['short', 'empty', 'long'].map(importId) as [string, string, string];
  const plan = planImport(data, [
    imported('short', { items }),
    imported('empty', { title: '', text: '' }),
    imported('long', { title: '', text: '# Long' }),
  ]);
  const after = applyImport(data, plan);
  expect(after.days).toEqual({ [DAY]: ['early', short, empty, 'late'] });
  expect(after.blocks[short]).toEqual({
    id: short,
    dayKey: DAY,
    createdAt: at(12),
    updatedAt: at(13),
    title: 'short',
    saved: false,
    segments: [
      { id: `${short}_0`, type: 'text', text: 'x' },
      { id: `${short}_1`, type: 'checklist', items: [{ id: `${short}_2`, ...items[0] }] },
    ],
  });
  expect(after.blocks[empty]).toMatchObject({ title: 'My Note', segments: [{ text: '' }] });
  expect(after.pages[long]).toMatchObject({ title: '', subtitle: '', blockIds: [`${long}_0`] });
  expect(after.blocks[`${long}_0`]).toMatchObject({
    title: '',
    pageId: long,
    segments: [{ id: `${long}_1`, text: '# Long' }],
  });
});

it('imports nothing twice, and keeps both of two notes with one name', () => {
  const notes = [imported('a'), imported('a', { text: 'other' }), imported('b', { text: '# b' })];
  const first = planImport(EMPTY_DATA, notes);
  expect([first.notes.length, first.pages.length, first.skipped]).toEqual([2, 1, 0]);
  const after = frozen(applyImport(EMPTY_DATA, first));
  expect(planImport(after, notes)).toEqual({ notes: [], pages: [], skipped: 3 });
});

it('leaves all other notes as they were when an import is undone', () => {
  const before = applyImport(EMPTY_DATA, planImport(EMPTY_DATA, [imported('old')]));
  const long = imported('long', { text: '# Long' });
  const plan = planImport(before, [
    imported('new'),
    long,
    imported('later', { createdAt: at(90) }),
  ]);
  const after = applyImport(before, plan);
  expect(Object.keys(after.blocks)).toHaveLength(4);
  expect(undoImport(after, plan)).toEqual(before);
});

it('makes pages instead of hundreds of notes on one day', () => {
  const count = (many: number, day: number) =>
    Array.from({ length: many }, (_, index) =>
      imported(`${day} ${index}`, { createdAt: at(day * 24) }),
    );
  const { notes, pages } = planImport(EMPTY_DATA, [...count(100, 1), ...count(101, 2)]);
  expect([notes.length, pages.length]).toEqual([100, 101]);
  expect(pages[0]?.page.title).toBe('2 0');
});

test.each([
  [[1, 0, 0], 'Added 1 note onto their days.'],
  [[3, 2, 1], 'Added 3 notes onto their days and 2 pages. 1 was already here.'],
  [[0, 1, 2], 'Added 1 page. 2 were already here.'],
  [[0, 0, 4], 'Nothing new to add. 4 were already here.'],
] as const)('summarises %j', ([notes, pages, skipped], summary) => {
  expect(importSummary({ notes, pages, skipped })).toBe(summary);
});

it('names the files that couldn’t be read, but not dozens', () => {
  const unread = ['a', 'b', 'c', 'd', 'e', 'f', 'g'];
  expect(importSummary({ notes: 0, pages: 1, skipped: 0, unread })).toBe(
    'Added 1 page. Couldn’t be read: a, b, c, d, e and 2 more.',
  );
});
