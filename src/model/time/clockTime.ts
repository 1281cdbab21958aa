// Times of day, and how the phone's clock writes them.

import type { Millis } from '@/model/records';
import { nativeLocale } from '@/model/text/phoneLocale';

export type ClockPref = '12' | '24';
export type ClockTime = { readonly hours: number; readonly minutes: number };

export const MIDNIGHT: ClockTime = { hours: 0, minutes: 0 };
export const NOON: ClockTime = { hours: 12, minutes: 0 };

export const isLater = (a: ClockTime, b: ClockTime): boolean => minutesOf(a) > minutesOf(b);

let heldPref: ClockPref = '12';

/** Stores the clock format of the phone, for every text that shows a time. */
export function setClockPref(pref: ClockPref): void {
  heldPref = pref;
}

export const clockPref = (): ClockPref => heldPref;

/**
 * Whether 3:15 is always in the night. On the 24-hour clock, only people from English-speaking countries also write it
 * for the afternoon.
 */
export const writesAllHours = (pref: ClockPref = heldPref): boolean =>
  pref === '24' && nativeLocale() !== 'en';

/** The earliest time for alarms. */
export const DAWN: ClockTime = { hours: 4, minutes: 0 };
/** The earliest time for other plans. So 9:00 is in the morning, but 3:00 in the afternoon. */
export const MORNING: ClockTime = { hours: 6, minutes: 0 };

const pad = (value: number) => String(value).padStart(2, '0');
export const minutesOf = ({ hours, minutes }: ClockTime) => hours * 60 + minutes;

export function timeOfDay(moment: Millis | Date): ClockTime {
  const date = new Date(moment);
  return { hours: date.getHours(), minutes: date.getMinutes() };
}

/** neutralTime({ hours: 7, minutes: 5 }) // '07:05' */
export const neutralTime = ({ hours, minutes }: ClockTime) => `${pad(hours)}:${pad(minutes)}`;

/** showTime({ hours: 19, minutes: 5 }) // '7:05 PM', or '19:05' on the 24-hour clock */
export function showTime(time: ClockTime, pref: ClockPref = heldPref): string {
  if (pref === '24') return neutralTime(time);
  return `${time.hours % 12 || 12}:${pad(time.minutes)} ${time.hours < 12 ? 'AM' : 'PM'}`;
}

export const showMoment = (moment: Millis | Date, pref: ClockPref = heldPref) =>
  showTime(timeOfDay(moment), pref);
