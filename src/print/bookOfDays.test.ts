import { expect, it } from 'vitest';
import { openNotes } from '@/model/pages/openNotes';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import {
  bookHtml,
  bookPages,
  bookPieces,
  bookRanges,
  dayHeading,
  monthRange,
  yearRange,
} from './bookOfDays';

const march = monthRange(2026, 2);
const milk = [aChecklist('list', ['Milk'])];
const date = { showOnToday: false, liveActivity: false, remind: false };
const at = (text: string) => new Date(text).getTime();

it('finds the first and the last day of months and years', () => {
  expect(monthRange(2024, 1)).toEqual({
    from: '2024-02-01',
    to: '2024-02-29',
    label: 'February 2024',
  });
  expect(monthRange(2025, 11)).toMatchObject({ from: '2025-12-01', to: '2025-12-31' });
  expect(yearRange(2026)).toEqual({ from: '2026-01-01', to: '2026-12-31', label: '2026' });
  expect(dayHeading('2026-03-02')).toBe('Monday 2 March 2026');
});

it('offers in January the month and the year that are just over', () => {
  const labels = bookRanges(new Date(2027, 0, 1)).map(({ label }) => label);
  expect(labels).toEqual(['January 2027', 'December 2026', '2027', '2026']);
});

it('contains the days with content', () => {
  const data = noteData(
    [
      aNote('last', { dayKey: '2026-03-31', segments: milk }),
      aNote('next', { dayKey: '2026-04-01', segments: milk }),
      aNote('empty', { dayKey: '2026-03-02' }),
      aNote('moved', { dayKey: '2026-03-03', title: 'Gone', movedTo: 'page' }),
    ],
    [aPage('page', { title: 'Gone', date: { ...date, start: '2026-02-27', end: '2026-03-01' } })],
  );
  const [cover, day, ...pages] = [...bookPieces(openNotes(data), march, true)];
  expect(cover).toContain('>1 note · 1 day · 1 page<');
  expect(day).toMatch(/^<h2 class="day">Tuesday 31 March 2026<\/h2>.*Milk/);
  expect(pages).toEqual([expect.stringMatching(/Pages<\/h1><div class="page">.*Gone/s)]);
  expect([...bookPieces(openNotes(noteData([])), march, true)]).toEqual([
    expect.stringContaining('>0 notes · 0 days<'),
    '<p class="meta">No notes in these days.</p>',
  ]);
});

it('contains the pages of those days, and no locked one', () => {
  const edited = (id: string, updatedAt: string, fields = {}) =>
    aPage(id, { updatedAt: at(updatedAt), ...fields });
  const pages = [
    edited('before', '2026-02-28T23:59'),
    edited('late', '2026-03-31T23:30'),
    edited('after', '2026-04-01T00:10'),
    edited('pinned', '2026-03-01T00:00', { pinned: true }),
    edited('locked', '2026-03-05T09:00', { locked: true }),
    edited('other day', '2026-03-05T09:00', { date: { ...date, start: '2026-04-01' } }),
  ];
  expect(bookPages(noteData([], pages), march).map(({ id }) => id)).toEqual(['pinned', 'late']);
});

it('continues the page numbers of the documents before it', () => {
  const pieces = [...bookPieces(openNotes(noteData([])), march, false)];
  expect(bookHtml(march, pieces, { footer: true })).not.toContain('counter-reset');
  expect(bookHtml(march, pieces, { footer: true }, 12)).toContain('counter-reset: page 12');
});
