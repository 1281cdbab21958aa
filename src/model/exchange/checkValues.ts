// Checks of single values from outside. What whole notes and pages must be is in readRecords.ts.
import type { DayKey, Millis } from '@/model/records';
import { isValidDayKey } from '@/model/time/dayKey';

export type Check = (value: unknown) => boolean;
export type PlainRecord = Readonly<Record<string, unknown>>;

const NOT_IN_ID = /[^\w-]/;
const PHOTO_NAME = /^[\w-]+\.jpg$/;

/**
 * Names with allowed characters that can't be ids: as a key of a plain object, each refers to a member that all
 * objects have.
 */
const RESERVED_IDS = new Set(['__proto__', 'constructor', 'prototype']);

export function isPlainRecord(value: unknown): value is PlainRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function isId(value: unknown): value is string {
  if (!isText(value) || value === '' || value.length > 64) return false;
  return !NOT_IN_ID.test(value) && !RESERVED_IDS.has(value);
}

/** The name of a file in the photos folder. It can't lead out of that folder. */
export function isPhotoName(value: unknown): value is string {
  return typeof value === 'string' && PHOTO_NAME.test(value);
}

export const isText = (value: unknown): value is string => typeof value === 'string';
export const isBoolean: Check = (value) => typeof value === 'boolean';
export const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** The last valid day. Notes of one day follow each other, and checking a date is the slowest of these checks. */
let lastDayKey: DayKey | undefined;

export function isDayKey(value: unknown): value is DayKey {
  if (!isText(value)) return false;
  if (value !== lastDayKey && !isValidDayKey(value)) return false;
  lastDayKey = value;
  return true;
}

/** The last day of the year 9999. A somewhat larger number is no date any more, and formatting it throws. */
export const LATEST: Millis = 253_402_214_400_000;
export const isTime: Check = (value) => isNumber(value) && value <= LATEST;

export const isOneOf =
  (...values: readonly unknown[]): Check =>
  (value) =>
    values.includes(value);

export const isListOf =
  (check: Check, most = Number.POSITIVE_INFINITY): Check =>
  (value) => {
    if (!Array.isArray(value) || value.length > most) return false;
    for (let index = 0; index < value.length; index += 1) if (!check(value[index])) return false;
    return true;
  };
