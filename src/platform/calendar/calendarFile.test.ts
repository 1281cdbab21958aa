import { expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import { calendarFile } from './calendarFile';

const NOW = new Date('2026-03-01T12:00:00Z');
const lunch = {
  id: 'lunch',
  title: 'Lunch, then; home',
  start: new Date('2026-03-07T11:30:00Z'),
  end: new Date('2026-03-07T12:30:00Z'),
};

it('writes the times of an event in UTC', () => {
  expect(calendarFile([{ ...lunch, url: 'https://a.example/page/1' }], NOW)).toBe(
    [
      'BEGIN:VCALENDAR',
      'VERSION:2.0',
      'PRODID:-//Vellumary//Vellumary//EN',
      'BEGIN:VEVENT',
      'UID:lunch@vellumary',
      'DTSTAMP:20260301T120000Z',
      'DTSTART:20260307T113000Z',
      'DTEND:20260307T123000Z',
      'SUMMARY:Lunch\\, then\\; home',
      'URL:https://a.example/page/1',
      'END:VEVENT',
      'END:VCALENDAR',
      '',
    ].join('\r\n'),
  );
});

inTimeZones(() => {
  it('writes all-day events with their local dates', () => {
    const day = { start: new Date(2026, 2, 29), end: new Date(2026, 2, 30), allDay: true };
    const file = calendarFile([{ ...lunch, ...day }], NOW);
    expect(file).toContain('DTSTART;VALUE=DATE:20260329\r\nDTEND;VALUE=DATE:20260330\r\n');
  });
});

it('folds long lines between characters', () => {
  const notes = `${'🏝️ beach, '.repeat(20)}\r\nC:\\maps\u0007`;
  const file = calendarFile([{ ...lunch, notes }], NOW);
  const bytes = new TextEncoder();
  expect(Math.max(...file.split('\r\n').map((line) => bytes.encode(line).length))).toBe(75);
  expect(file.replaceAll('\r\n ', '')).toContain(
    `DESCRIPTION:${'🏝️ beach\\, '.repeat(20)}\\nC:\\\\maps\r\n`,
  );
});
