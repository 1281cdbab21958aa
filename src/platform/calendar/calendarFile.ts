import type { NewEvent } from './types';

/** The content of an iCalendar file. */
export function calendarFile(events: readonly NewEvent[], now: Date): string {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Vellumary//Vellumary//EN',
    ...events.flatMap((event) => eventLines(event, now)),
    'END:VCALENDAR',
  ];
  return lines.map((line) => `${fold(line)}\r\n`).join('');
}

function eventLines({ id, title, start, end, allDay, notes, url }: NewEvent, now: Date): string[] {
  const time = (name: string, moment: Date) =>
    allDay ? `${name};VALUE=DATE:${localDay(moment)}` : `${name}:${utcTime(moment)}`;
  return [
    'BEGIN:VEVENT',
    `UID:${escaped(id)}@vellumary`,
    `DTSTAMP:${utcTime(now)}`,
    time('DTSTART', start),
    time('DTEND', end),
    `SUMMARY:${escaped(title)}`,
    ...(notes ? [`DESCRIPTION:${escaped(notes)}`] : []),
    ...(url ? [`URL:${url}`] : []),
    'END:VEVENT',
  ];
}

/** utcTime(new Date('2026-03-07T09:00:00+01:00')) // '20260307T080000Z' */
const utcTime = (moment: Date) => `${moment.toISOString().slice(0, 19).replace(/[-:]/g, '')}Z`;

const localDay = (moment: Date) =>
  [moment.getFullYear(), moment.getMonth() + 1, moment.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('');

const escaped = (text: string) =>
  text
    .replace(/\r\n?/g, '\n')
    // biome-ignore lint/suspicious/noControlCharactersInRegex: the format allows none but tabs.
    .replace(/[\u0000-\u0008\u000b-\u001f\u007f]/g, '')
    .replace(/[\\;,]/g, '\\$&')
    .replaceAll('\n', '\\n');

/** In bytes, including the space at the start of a continued line. */
const LONGEST_LINE = 75;
const encoder = new TextEncoder();

/** Breaks a long line as the format demands, but never within a character. */
function fold(line: string): string {
  let folded = '';
  let length = 0;
  for (const character of line) {
    const size = encoder.encode(character).length;
    if (length + size > LONGEST_LINE) {
      folded += '\r\n ';
      length = 1;
    }
    folded += character;
    length += size;
  }
  return folded;
}
