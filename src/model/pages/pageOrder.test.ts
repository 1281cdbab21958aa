import { describe, expect, it } from 'vitest';
import { updateBlock } from '@/model/notes/noteOperations';
import type { Page } from '@/model/records';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { pageEditedAt } from './pageFigures';
import {
  effectiveSort,
  groupPagesByDate,
  pagesOnDay,
  pagesStillOn,
  sortedPages,
  sortPagesBy,
} from './pageOrder';

const ids = (pages: readonly Page[]) => pages.map((page) => page.id);

it('sorts pinned pages first, then by the latest edit of the page or a note on it', () => {
  const data = noteData(
    [aNote('note', { pageId: 'written', updatedAt: 90 }), aNote('day')],
    [
      aPage('old', { updatedAt: 5 }),
      aPage('tied', { updatedAt: 5 }),
      aPage('renamed', { updatedAt: 50 }),
      aPage('written', { updatedAt: 2 }),
      aPage('pinned', { updatedAt: 1, pinned: true }),
    ],
  );
  const sorted = sortedPages(data);
  expect(ids(sorted)).toEqual(['pinned', 'written', 'renamed', 'old', 'tied']);
  const typed = updateBlock(data, 'day', (note) => ({ ...note, title: 'A' }), Date.now());
  expect(sortedPages(typed)).toBe(sorted);
});

it('doesn’t keep a page at the top that was edited while the clock was ahead', () => {
  const ahead = Date.now() + 300 * 24 * 60 * 60_000;
  const data = noteData(
    [aNote('note', { pageId: 'ahead', updatedAt: ahead })],
    [aPage('ahead', { updatedAt: ahead }), aPage('edited', { updatedAt: 5 })],
  );
  expect(ids(sortedPages(data))).toEqual(['edited', 'ahead']);
  expect(pageEditedAt(data, 'ahead')).toBe(data.pages.ahead?.createdAt);
});

it('sorts by name with untitled pages last', () => {
  const titles = ['', 'zoo', 'Éclair', 'eagle', ' Apple'];
  const pages = [
    ...titles.map((title) => aPage(title, { title })),
    aPage('pinned', { title: 'Zz', pinned: true }),
  ];
  const sorted = sortPagesBy(pages, 'az', () => 0);
  expect(ids(sorted)).toEqual(['pinned', ' Apple', 'eagle', 'Éclair', 'zoo', '']);
});

it('sorts by date once a page has one, unless the user chose otherwise', () => {
  const dated = [aPage('a'), aPage('b', { date: aPageDate('2026-03-02') })];
  expect(effectiveSort(null, [aPage('a')])).toBe('edited');
  expect(effectiveSort(null, dated)).toBe('date');
  expect(effectiveSort('az', dated)).toBe('az');
});

describe('pages with a date', () => {
  it('appear on Today on their days, the earliest first', () => {
    const data = noteData(
      [],
      [
        aPage('untimed', { date: aPageDate('2026-03-02') }),
        aPage('late', { date: aPageDate('2026-03-02', { from: '19:00' }) }),
        aPage('b', {
          title: 'B',
          date: aPageDate('2026-03-01', { end: '2026-03-03', from: '09:00' }),
        }),
        aPage('a', { title: 'a', date: aPageDate('2026-03-02', { from: '09:00' }) }),
        aPage('hidden', { date: aPageDate('2026-03-02', { showOnToday: false }) }),
        aPage('undated'),
      ],
    );
    expect(ids(pagesOnDay(data, '2026-03-02'))).toEqual(['a', 'b', 'late', 'untimed']);
    expect(ids(pagesOnDay(data, '2026-03-03'))).toEqual(['b']);
  });

  it('stay on Today after midnight until they end', () => {
    const night = { from: '20:00', to: '03:00' };
    const data = noteData(
      [],
      [
        aPage('party', { date: aPageDate('2026-12-31', night) }),
        aPage('festival', { date: aPageDate('2026-12-31', { end: '2027-01-01', ...night }) }),
        aPage('dinner', { date: aPageDate('2026-12-31', { from: '20:00', to: '23:00' }) }),
      ],
    );
    const at = (hours: number) => ids(pagesStillOn(data, '2027-01-01', { hours, minutes: 0 }));
    expect([at(2), at(3), at(21)]).toEqual([['party'], [], []]);
  });

  it('are returned as the same list for each of many days', () => {
    const days = Array.from({ length: 20 }, (_, index) => `2026-03-${index + 10}`);
    const data = noteData(
      [],
      days.map((day) => aPage(day, { date: aPageDate(day) })),
    );
    const lists = days.map((day) => pagesOnDay(data, day));
    expect(days.every((day, index) => pagesOnDay(data, day) === lists[index])).toBe(true);
  });

  it('are grouped into current, future, undated and past ones', () => {
    const groups = groupPagesByDate(
      [
        aPage('over', { date: aPageDate('2026-02-01') }),
        aPage('longOver', { date: aPageDate('2026-01-01'), pinned: true }),
        aPage('justOver', { date: aPageDate('2026-01-20', { end: '2026-03-01' }) }),
        aPage('far', { date: aPageDate('2026-05-01') }),
        aPage('near', { date: aPageDate('2026-03-03') }),
        aPage('now', { date: aPageDate('2026-03-01', { end: '2026-03-02' }) }),
        aPage('undated'),
      ],
      '2026-03-02',
    );
    expect(Object.values(groups).map(ids)).toEqual([
      ['now'],
      ['near', 'far'],
      ['undated'],
      ['longOver', 'justOver', 'over'],
    ]);
  });
});
