import { expect, it } from 'vitest';
import type { Page } from '@/model/records';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { nextOnPage } from './nextOnPage';

const items = [
  { id: 'a', label: '9:00', text: 'Arrive' },
  { id: 'b', label: '13:00', text: '**Lunch**' },
];
const note = aNote('n', { pageId: 'p', segments: [{ id: 't', type: 'timeline', items }] });
const date = aPageDate('2026-03-02');
const next = (day: number, hours: number, fields: Partial<Page> = {}) => {
  const page = aPage('p', { date, ...fields });
  return nextOnPage(noteData([note], [page]), page, new Date(2026, 2, day, hours, 30));
};

it('returns the next row only on the day of the page', () => {
  expect([next(2, 11), next(2, 14), next(1, 11)]).toEqual(['Lunch', '', '']);
});

it('returns the next row of each day of a trip', () => {
  const itinerary = [
    ['Mon 2', 'Train'],
    ['17:45', 'Dad picks me up'],
    ['Tue 3', ''],
    ['Wed 4', ''],
    ['10:00', 'Brunch'],
  ].map(([label = '', text = ''], index) => ({ id: `r${index}`, label, text }));
  const trip = aPage('p', { date: { ...date, end: '2026-03-04' } });
  const plan = aNote('n', {
    pageId: 'p',
    segments: [{ id: 't', type: 'timeline', items: itinerary }],
  });
  const nextAtNine = [2, 3, 4].map((day) =>
    nextOnPage(noteData([plan], [trip]), trip, new Date(2026, 2, day, 9)),
  );
  expect(nextAtNine).toEqual(['Dad picks me up', '', 'Brunch']);
});

it('returns nothing for a locked page', () => {
  expect(next(2, 11, { locked: true })).toBe('');
});
