import { describe, expect, it } from 'vitest';
import type { PageDate, Segment } from '@/model/records';
import { inTimeZones } from '@/testing/inTimeZones';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { calendarEvents } from './calendarEvents';

const url = 'vellumary://page/trip';

const timeline = (id: string, label: string, text: string): Segment => ({
  id,
  type: 'timeline',
  items: [{ id: `${id}-row`, label, text }],
});

function eventsOf(date: Partial<PageDate>, segments: Segment[] = []) {
  const fullDate = aPageDate('2026-03-28', date);
  const data = noteData(
    [aNote('note', { pageId: 'trip', segments })],
    [aPage('trip', { title: ' Trip ', date: fullDate }), aPage('undated')],
  );
  expect(calendarEvents(data, 'undated', url)).toEqual([]);
  expect(calendarEvents(data, 'toString', url)).toEqual([]);
  return calendarEvents(data, 'trip', url);
}

// Clocks go forward in Berlin on 29 March, and back on Lord Howe Island on 5 April.
inTimeZones(() => {
  describe("a page's events", () => {
    const day = (date: number, hours = 0, minutes = 0) => new Date(2026, 2, date, hours, minutes);

    it.each<[string, Partial<PageDate>, () => [start: Date, end: Date][]]>([
      ['last all day', { end: '2026-03-30' }, () => [28, 29, 30].map((d) => [day(d), day(d + 1)])],
      ['last an hour without an end', { from: '18:00' }, () => [[day(28, 18), day(28, 19)]]],
      [
        'may end after midnight',
        { end: '2026-03-29', from: '22:00', to: '03:30' },
        () => [28, 29].map((d) => [day(d, 22), day(d + 1, 3, 30)]),
      ],
      [
        'last a day from a time to itself',
        { from: '09:00', to: '09:00' },
        () => [[day(28, 9), day(29, 9)]],
      ],
    ])('%s', (_, date, hours) => {
      const events = eventsOf(date);
      expect(events.map(({ start, end }) => [start, end])).toEqual(hours());
      expect(events.every(({ allDay }) => allDay === !date.from)).toBe(true);
    });
  });
});

it('contains the timelines and a link to the page', () => {
  const link = `Open in Vellumary: ${url}`;
  const rows = [timeline('a', '09:00', '**Leave**'), timeline('b', 'Late', 'Home')];
  expect(eventsOf({}, rows)[0]).toMatchObject({
    title: 'Trip',
    notes: `9:00 AM  Leave\nLate  Home\n\n${link}`,
    url,
  });
  expect(eventsOf({})[0]?.notes).toBe(link);
});
