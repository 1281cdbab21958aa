// When to remind of a list item. These decide, in this order:
//
// 1. Its text: 'Dentist Friday 3pm'
// 2. The lines above it: 'Friday', 'Next week', 'Tonight' (`readAbove`). For a weekday, also dates around it (`datesAround`)
// 3. For an hour without am or pm, what happens then: 'Dinner at 7' is in the evening (`usualHours`)
// 4. For a time without a day, when it was written: it is the next such time (`nextTime`)

import { isImportId } from '@/model/importId';
import { timeOfId } from '@/model/newId';
import { isCopyId } from '@/model/notes/copyId';
import type { Block, DayKey, ListItem } from '@/model/records';
import { findList } from '@/model/rows/findList';
import { visibleText } from '@/model/text/inlineMarks';
import { type ClockTime, DAWN, isLater, MORNING, NOON, timeOfDay } from '@/model/time/clockTime';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { DAY_NAME, isPastVerb } from '@/model/time/dayWords';
import { readWhen, type When } from '@/model/time/readWhen';
import { isEarly, isJourney, isNightly } from '@/model/time/usualHours';
import { asShownAt } from '@/model/time/utcOffset';
import { datesAround, datesOfWeek } from './datesAround';
import { isCancelled } from './isCancelled';
import { nextTime } from './nextTime';
import { readAbove } from './readAbove';

/** The time of an item's reminder, and its day. Neither depends on the time zone. */
export type ItemTime = { readonly when: When; readonly day: DayKey };

/** Null if the item names no time, or one that is over or cancelled. */
export function readItemTime(block: Block, segId: string, item: ListItem): ItemTime | null {
  const text = visibleText(item.text);
  const written = item.writtenOn ?? block.dayKey;
  const above = readAbove(block, segId, item.id, written);
  const isBelowDay = above.isOnlyDay;
  const alone = readWhen(text, written, { isBelowDay });
  if (!alone.time || alone.isOver || isCancelled(text)) return null;

  // 'Fri 3pm' below 'Next week', or between 'Thu 18 June' and 'Sat 20 June'
  const isForWeekday = alone.day !== null && alone.days.every(({ isWeekday }) => isWeekday);
  const dates =
    isForWeekday && (datesOfWeek(above.week) ?? datesAround(block, segId, item.id, written));
  if (dates) {
    const between = readWhen(text, dates.before, { isBelowDay });
    if (between.day && between.day <= dates.after) return { when: between, day: between.day };
  }
  const day = alone.day ?? above.day;
  if (!day) return null;

  const isEvening = above.isEvening && !alone.day;
  const read = (earliest?: ClockTime) =>
    readWhen(text, written, { earliest, isEvening, isBelowDay });
  const usual = isEvening ? read() : alone;
  const writtenAt = timeOfWriting(block, item, alone, day);
  const next = writtenAt && nextTime(text, usual, read, writtenAt);
  const when = next?.when ?? usual;
  // Below 'Today', 'Up at 7' and 'Ring the surgery 8am' were this morning, but 'Alarm 6:30' is for the next one.
  const mayBeOver = above.namesDay && !isOfNight(when) && !ALARM_RE.test(text);
  // A note that repeats has a copy of its own on the next day.
  const mayBeNextDay = !alone.day && !block.scheduleId && !mayBeOver;
  // 'Taxi at 5' below 'Up at 4' is in the morning.
  const alarm = isNightly(text) ? alarmAbove(block, segId, item) : null;
  const afterAlarm = alarm?.when.time ? read(alarm.when.time) : when;
  const isMorning = afterAlarm.time !== null && isLater(NOON, afterAlarm.time);
  // 'Flight 8:40' below 'Wake up 6:00', written in the evening
  const isAfterNight = isMorning && !alone.day && isJourney(text) && alarm?.day === addDays(day, 1);
  const isNextDay =
    (next?.isNextDay && mayBeNextDay) ||
    isAfterNight ||
    isOfNextNight(when, text, isEvening || TONIGHT_RE.test(text), writtenAt) ||
    (above.namesDay && !alone.day && followsEvening(block, segId, item, when, writtenAt));
  const itsDay = isNextDay ? addDays(day, 1) : day;
  const isOver = !isNextDay && writtenAt && afterAlarm.time && isLater(writtenAt, afterAlarm.time);
  const found = alarm?.day === itsDay && isMorning && !isOver ? afterAlarm : when;
  return { when: isNextDay ? { ...found, day: itsDay } : found, day: itsDay };
}

/** The time at which the user gets up, if one of the three items above tells it. */
function alarmAbove(block: Block, segId: string, item: ListItem): ItemTime | null {
  const alarm = itemsAbove(block, segId, item, 3).findLast(isAlarm);
  return alarm ? readItemTime(block, segId, alarm) : null;
}

/** The nearest items above another one. Only a few: each timed item of a long list asks for them. */
function itemsAbove(
  block: Block,
  segId: string,
  item: ListItem,
  count: number,
): readonly ListItem[] {
  const items = findList(block, segId)?.items ?? [];
  const at = items.findIndex(({ id }) => id === item.id);
  return items.slice(Math.max(0, at - count), Math.max(0, at));
}

const isAlarm = ({ text }: ListItem) => isEarly(visibleText(text)) && !isNightly(visibleText(text));

const ALARM_RE = /\b(?:alarm|wake)\b/i;
/** 'Temp 38.4 at 8' */
const MEASURED_RE = /^(?:bp|glucose|pulse|sugar|temp|temperature|weight)\s\d/i;

/** The time of day at which an item was written. Null if it isn't for that day, or tells of the past: 'Rang Jo 8:30' */
function timeOfWriting(
  block: Block,
  { id, text, writtenOn, utcOffset }: ListItem,
  { days }: When,
  day: DayKey,
): ClockTime | null {
  // A repeating note's copy is created when the application is first opened: 'Pill at 8' may have rung by then.
  const cameWithCopy = isCopyId(block.id) && isImportId(id);
  const isForToday =
    day === (writtenOn ?? block.dayKey) && !days.some(({ isWeekday }) => isWeekday);
  const line = visibleText(text).trim();
  const isTold = isPastVerb(line.split(' ', 1)[0] ?? '') || MEASURED_RE.test(line);
  if (cameWithCopy || !isForToday || isTold) return null;
  // Users go on in the evening with a list that they began in the morning.
  const typedAt = timeOfId(id);
  const times = [
    ...(typedAt === undefined ? [] : [asShownAt(typedAt, utcOffset ?? block.utcOffset)]),
    asShownAt(block.createdAt, block.utcOffset),
  ];
  const addedAt = times.find((time) => dayKeyFor(time) === day);
  return addedAt === undefined ? null : timeOfDay(addedAt);
}

const EVENING: ClockTime = { hours: 18, minutes: 0 };
const AT_MIDNIGHT_RE = /\b(?:at|before|by|due|till?|until)\s(?:12\s)?midnight\b/i;
/** 'Essay Friday midnight', 'Essay midnight on Friday', 'Midnight mass' */
const ENDS_AT_MIDNIGHT_RE = new RegExp(`\\bmidnight(?=\\W*$|\\s(?:mass|on|${DAY_NAME})\\b)`, 'i');
const TONIGHT_RE = /\btonight\b/i;

const isOfNight = ({ time }: When) => time !== null && isLater(MORNING, time);

/**
 * Whether a time is in the night after its day: 'Fireworks at midnight', 'Pills tonight 00:30'. The film 'Midnight in
 * Paris' isn't.
 */
function isOfNextNight(
  { time }: When,
  text: string,
  isTonight: boolean,
  writtenAt: ClockTime | null,
): boolean {
  // 'Set the alarm 6:30' below 'Tonight' is for the next morning.
  if (!time || !isLater(isTonight ? NOON : MORNING, time)) return false;
  if (AT_MIDNIGHT_RE.test(text) || ENDS_AT_MIDNIGHT_RE.test(text)) return true;
  // At ten past midnight, 'Pills tonight 00:30' is still to come on this day.
  return isTonight && !(writtenAt && isLater(time, writtenAt));
}

/** Whether '0:45 Taxi' is in the night after the item above it, as in a plan of 'Saturday' with '23:00 Fireworks'. */
function followsEvening(
  block: Block,
  segId: string,
  item: ListItem,
  { time }: When,
  writtenAt: ClockTime | null,
): boolean {
  // In the night, '2:00 Feed' is still to come on this day.
  if (!time || !isLater(DAWN, time) || (writtenAt && isLater(time, writtenAt))) return false;
  const above = itemsAbove(block, segId, item, 10)
    .map(({ text }) => readWhen(visibleText(text), block.dayKey))
    .findLast((read) => read.day !== null || (read.time && !isLater(DAWN, read.time)));
  return Boolean(above?.time && !above.day && !isLater(EVENING, above.time));
}
