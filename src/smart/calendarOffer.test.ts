import { expect, it } from 'vitest';
import type { Block } from '@/model/records';
import { aChecklist, aNote } from '@/testing/notes';
import { calendarOffer } from './calendarOffer';

/** A Monday, as is the day of the notes. */
const NOW = new Date(2026, 2, 2, 10);
const text = (words: string) => ({ id: 's', type: 'text', text: words }) as const;
const offerOf = (words: string, fields: Partial<Block> = {}, dismissed: string[] = []) =>
  calendarOffer(aNote('note', { segments: [text(words)], ...fields }), NOW, dismissed);

it.each([
  ['Dentist on Friday at 3pm', 'Dentist', [6, 15]],
  ['Friday 3pm - dentist', 'Dentist', [6, 15]],
  ['At 3pm on Friday: **dentist**', 'Dentist', [6, 15]],
  ['- Lunch, tomorrow at noon, with Ana', 'Lunch, with Ana', [3, 12]],
  ['Dentist (next Monday, 9:30)', 'Dentist', [9, 9, 30]],
  ['finish report by 3pm, dentist tomorrow 18:00', 'Dentist', [3, 18]],
  ['Anna, Friday 3pm - 4pm, at the café', 'Anna, at the café', [6, 15]],
  ['on-call handover today 17:00', 'On-call handover', [2, 17]],
  ['dentist at 3pm tomorrow or friday', 'Dentist', [3, 15]],
  ['party on Saturday from 8pm until midnight', 'Party', [7, 20]],
  ['School play next Thursday evening at 18:30.', 'School play', [5, 18, 30]],
  [
    'Flight from Berlin to Rome on Friday the 6th, 14:05-16:10',
    'Flight from Berlin to Rome',
    [6, 14, 5],
  ],
  ['Lunch :) tomorrow? 12:30 or 13:00?', 'Lunch :)?', [3, 12, 30]],
  ["Friday's meeting 10:00", 'Meeting', [6, 10]],
  ['Training Thu–Fri, 9:00', 'Training', [5, 9]],
  ['Interview moved to Thursday 2pm (was Wednesday)', 'Interview moved', [5, 14]],
  ['Rent is due. Pay by Friday at 5pm! The shop shuts at 6pm.', 'Pay!', [6, 17]],
  ['Room 4-6: talk tomorrow 10-11am!', 'Room 4-6: talk!', [3, 10]],
] as const)('reads %s', (line, title, [day, hours, minutes = 0]) => {
  const start = new Date(2026, 2, day, hours, minutes);
  expect(offerOf(line)).toMatchObject({ title, start, end: new Date(start.getTime() + 3_600_000) });
});

it.each([
  ['a time that has passed', offerOf('Call Ana today at 9am')],
  ['a day without a time', offerOf('Dentist on Friday')],
  ['a time without a day', offerOf('Dentist at 3pm')],
  ['a day and a time alone', offerOf('Friday 3pm')],
  ['an item to tick', offerOf('', { segments: [aChecklist('l', ['Dentist Friday 3pm'])] })],
  ['what moved away', offerOf('Dentist on Friday at 3pm', { movedTo: 'page' })],
])('offers nothing for %s', (_, offer) => expect(offer).toBeNull());

it('counts the days from the day of the note', () => {
  const yesterday = { dayKey: '2026-03-01' };
  expect(offerOf('Call Ana tomorrow at 9am', yesterday)).toBeNull();
  expect(offerOf('Call Ana tomorrow at 3pm', yesterday)?.start).toEqual(new Date(2026, 2, 2, 15));
});

it('counts the days in a text on a page from the day it was written, even if the page is edited later', () => {
  const page = { pageId: 'trip', dayKey: '2026-03-01', updatedAt: NOW.getTime() };
  expect(offerOf('Dentist tomorrow at 3pm', page)?.start).toEqual(new Date(2026, 2, 2, 15));
  const segments = [{ ...text('Dentist tomorrow at 3pm'), writtenOn: '2026-03-02' }];
  expect(offerOf('', { ...page, segments })?.start).toEqual(new Date(2026, 2, 3, 15));
  const copied = { ...page, dayKey: '2025-03-01', createdAt: NOW.getTime() };
  expect(offerOf('Dentist tomorrow at 3pm', copied)?.start).toEqual(new Date(2026, 2, 3, 15));
});

it('counts from the day of a note on a page also in a time zone where the next day had begun', () => {
  const abroad = { pageId: 'trip', dayKey: '2026-03-01', createdAt: NOW.getTime() - 3_600_000 };
  expect(offerOf('Dentist tomorrow at 3pm', abroad)?.start).toEqual(new Date(2026, 2, 2, 15));
});

it('goes on to the next line once one was dismissed', () => {
  const lines = 'Dentist Friday 3pm\nHaircut Friday 5pm';
  const first = offerOf(lines);
  expect(first?.key).toBe('note:Dentist Friday 3pm');
  expect(offerOf(lines, {}, [first?.key ?? ''])?.title).toBe('Haircut');
});
