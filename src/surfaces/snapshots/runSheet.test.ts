import { expect, it } from 'vitest';
import { openNotes } from '@/model/pages/openNotes';
import type { Page } from '@/model/records';
import { parseDayKey } from '@/model/time/dayKey';
import { inTimeZones } from '@/testing/inTimeZones';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { entryAt, runSheetAt, runSheetPage, runSheetSnapshot } from './runSheet';

const timeline = (rows: readonly (readonly [label: string, text: string])[]) => ({
  id: 'timeline',
  type: 'timeline' as const,
  items: rows.map(([label, text], index) => ({ id: `row${index}`, label, text })),
});

const DAY = '2026-03-02';
const dated = (id: string, fields: Partial<Page> = {}) =>
  aPage(id, {
    date: aPageDate(DAY),
    ...fields,
  });
const data = (page: Page, ...rows: readonly (readonly [string, string])[]) =>
  openNotes(noteData([aNote('a', { pageId: page.id, segments: [timeline(rows)] })], [page]));

const midnightOf = (day: string) => new Date(parseDayKey(day)).setHours(0, 0, 0, 0);

it('lists the current and next row for each time at which they change', () => {
  const midnight = midnightOf(DAY);
  const sheet = runSheetSnapshot(
    data(dated('show'), ['09:00', 'Doors'], ['10:00', '**Talk**']),
    midnight,
  );
  if (sheet.state !== 'live') throw new Error();
  const told = sheet.entries.map(({ at, now, next }) => [
    (at - midnight) / 60_000,
    now?.text,
    next?.text,
  ]);
  expect(told).toEqual([
    [0, undefined, 'Doors'],
    [540, 'Doors', 'Talk'],
    [600, 'Talk', undefined],
    [781, undefined, undefined],
  ]);
  expect(entryAt(sheet.entries, midnight + 570 * 60_000)?.now?.text).toBe('Doors');
  expect(entryAt([], midnight)).toBeNull();
});

it('continues after midnight until the last row is over', () => {
  const notes = data(
    dated('gig'),
    ['19:00', 'Doors'],
    ['23:30', 'Last song'],
    ['00:30', 'Load out'],
  );
  const at = (hours: number, minutes: number) => {
    const time = midnightOf('2026-03-03') + (hours * 60 + minutes) * 60_000;
    const sheet = runSheetSnapshot(notes, time);
    const entry = sheet.state === 'live' ? entryAt(sheet.entries, time) : null;
    return [entry?.now?.text, entry?.next?.text];
  };
  expect(at(-1, 45)).toEqual(['Last song', 'Load out']);
  expect(at(0, 10)).toEqual(['Last song', 'Load out']);
  expect(at(0, 40)).toEqual(['Load out', undefined]);
  expect(at(12, 0)).toEqual([undefined, undefined]);
});

it('follows each day of a trip, also when the first begins late', () => {
  const trip = dated('trip', { date: aPageDate(DAY, { end: '2026-03-05', from: '18:00' }) });
  const days = ['Mon 2', 'Tue 3', 'Wed 4', 'Thu 5'].flatMap((day) => [
    [day, ''] as const,
    ...['05:30', '13:00', '21:00'].map((time) => [time, `${day}, ${time}`] as const),
  ]);
  const sheet = runSheetSnapshot(data(trip, ...days), midnightOf('2026-03-05'));
  const told =
    sheet.state === 'live' && sheet.entries.map(({ now, next }) => [now?.text, next?.text]);
  expect(told).toEqual([
    [undefined, 'Thu 5, 05:30'],
    ['Thu 5, 05:30', 'Thu 5, 13:00'],
    ['Thu 5, 13:00', 'Thu 5, 21:00'],
    ['Thu 5, 21:00', undefined],
  ]);
});

it('follows the pinned page of the day, or the one edited last', () => {
  const segments = [timeline([['09:00', 'Doors']])];
  const pages = [
    dated('older', { updatedAt: 5 }),
    dated('newer', { updatedAt: 9 }),
    dated('locked', { updatedAt: 10, locked: true }),
    dated('over', { updatedAt: 11, date: { ...dated('').date, start: '2026-03-01' } as never }),
    aPage('undated', { updatedAt: 12 }),
  ];
  const notes = pages.map(({ id }) => aNote(`of-${id}`, { pageId: id, segments }));
  expect(runSheetPage(openNotes(noteData(notes, pages)), midnightOf(DAY))?.id).toBe('newer');
  const pinned = pages.map((page) => (page.id === 'older' ? { ...page, pinned: true } : page));
  expect(runSheetPage(openNotes(noteData(notes, pinned)), midnightOf(DAY))?.id).toBe('older');
  expect(runSheetSnapshot(openNotes(noteData([], pages)), midnightOf(DAY))).toEqual({
    state: 'none',
  });
});

inTimeZones(() => {
  // Each time zone changes its clocks on some of these days, which then have 23 to 25 hours.
  const days = ['2026-03-29', '2026-10-25', '2026-03-08', '2026-11-01', '2026-04-05', '2026-10-04'];
  it.each(days)('misses no change on %s', (day) => {
    const page = dated('show', { date: { ...dated('').date, start: day } as never });
    const rows = ['00:30', '01:45', '02:15', '02:30', '03:10', '20:59'];
    const notes = data(page, ...rows.map((label) => [label, label] as const));
    const midnight = midnightOf(day);
    const sheet = runSheetSnapshot(notes, midnight);
    if (sheet.state !== 'live') throw new Error();
    const next = new Date(midnight);
    const end = next.setDate(next.getDate() + 1);
    for (let at = midnight; at < end; at += 5 * 60_000) {
      expect(entryAt(sheet.entries, at)).toMatchObject(runSheetAt(notes, page, at));
    }
  });
});
