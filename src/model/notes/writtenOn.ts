import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, DayKey, ListItem, Segment, TextSegment } from '@/model/records';
import { changeItems, changeItemsIn } from '@/model/rows/changeItems';
import { joinRaw } from '@/model/text/inlineEdits';
import { visibleText } from '@/model/text/inlineMarks';
import { addDays } from '@/model/time/dayKey';
import { TOMORROW } from '@/model/time/dayWords';
import { dayAbove, listDay } from '@/model/time/listDay';
import { findWhen, readWhen } from '@/model/time/readWhen';

// `writtenOn` is the day on which a text was written, if that isn't the day of its note. So "tomorrow" keeps its
// meaning when the user moves the note, or writes in it for several days.

type Written = ListItem | TextSegment;

/**
 * The `writtenOn` for a text whose note moves to another day. Undefined for a text that is meant for any
 * day, such as "Call at 3pm".
 */
function dayToKeep(
  block: Block,
  segId: string,
  { id, text, writtenOn }: Written,
): DayKey | undefined {
  if (writtenOn || !text.trim()) return writtenOn;
  const isBelowDay = () => dayAbove(block, segId, block.dayKey, id) !== null;
  const isForDay = visibleText(text)
    .split('\n')
    .map((line) => readWhen(line, block.dayKey))
    .some(({ day, time }) => day !== null || (time !== null && isBelowDay()));
  return isForDay ? block.dayKey : undefined;
}

/**
 * The `writtenOn` for an item that moves to another list. If the line above it here names a day, such as "Friday",
 * the item gets that one.
 */
export function dayToCarry(block: Block, segId: string, item: ListItem): DayKey | undefined {
  const written = dayToKeep(block, segId, item);
  // Above the first segment there is only the note's title, which the new list also gets.
  if (!written || block.segments[0]?.id === segId) return written;
  const namesDay = readWhen(visibleText(item.text), written).day !== null;
  return namesDay ? written : listDay(block, segId, written, item.id);
}

export function withWrittenDay<T extends Written>(written: T, day: DayKey | undefined): T {
  if (written.writtenOn === day) return written;
  const { writtenOn: _, ...others } = written;
  return { ...others, ...(day && { writtenOn: day }) } as T;
}

/** Changes each text and each item of a list. */
const changeWritten = (
  segments: readonly Segment[],
  change: <T extends Written>(written: T, segId: string) => T,
): readonly Segment[] =>
  mapChanged(segments, (segment) =>
    segment.type === 'text' ? change(segment, segment.id) : changeItemsIn(segment, change),
  );

/** The note on another day. The days that its texts name stay the same. */
export function putOnDay(block: Block, dayKey: DayKey): Block {
  const segments = changeWritten(block.segments, (written, segId) => {
    const day = dayToKeep(block, segId, written);
    return withWrittenDay(written, day === dayKey ? undefined : day);
  });
  return { ...block, dayKey, segments };
}

/**
 * Whether a text means whichever of the two days it is read on, as 'Call Mum tonight at 8' does. '3 March 8pm' always
 * means the same day.
 */
export const saysToday = (text: string, written: DayKey, other: DayKey): boolean =>
  [written, other].every((day) => readWhen(visibleText(text), day).day === day);

/** The note on the day to which the user puts it off. Its items for "today" and "tonight" are then for that day. */
export function putOff(block: Block, dayKey: DayKey): Block {
  return changeItems(putOnDay(block, dayKey), (item) =>
    item.writtenOn && saysToday(item.text, item.writtenOn, dayKey)
      ? withWrittenDay(item, undefined)
      : item,
  );
}

/** A text that was a part of one written on `day`. It remembers that if it names a day or a time. */
export const madeFrom = <T extends Written>(day: DayKey | undefined, part: T): T =>
  day && whenWords(part.text) ? withWrittenDay(part, day) : part;

/** Segments made from a text that was written on `day`. */
export const madeOnDay = (
  segments: readonly Segment[],
  day: DayKey | undefined,
): readonly Segment[] =>
  day ? changeWritten(segments, (written) => madeFrom(day, written)) : segments;

/** The item with the text of the next one added. It keeps the `writtenOn` of the text that names a day or a time. */
export function withNextText(item: ListItem, next: ListItem): ListItem {
  const joined = { ...item, text: joinRaw(item.text, next.text) };
  return whenWords(item.text) ? joined : withWrittenDay(joined, next.writtenOn);
}

/** The words in which a text names days and times. */
function whenWords(text: string): string {
  const visible = visibleText(text);
  const { days, times } = findWhen(visible);
  return wordsAt(visible, [...days, ...times]);
}

const wordsAt = (text: string, places: readonly { start: number; end: number }[]): string =>
  places.map(({ start, end }) => text.slice(start, end)).join('\n');

/**
 * Whether only the time of a plan changed, from 'Call Bob tomorrow 3pm' to 'Call Bob tomorrow 4pm'. Once its day is over,
 * a new time is for the next such day.
 */
function isOnSameDay(before: string, typed: string, written: DayKey, today: DayKey): boolean {
  const dayWords = (text: string) => wordsAt(text, findWhen(text).days);
  const plan = visibleText(typed);
  if (dayWords(plan) !== dayWords(visibleText(before))) return false;
  return (readWhen(plan, written).day ?? '') >= today;
}

/** The lines that aren't in the other text. */
function linesOnlyIn(text: string, other: string): string {
  const others = new Set(other.split('\n'));
  return text
    .split('\n')
    .filter((line) => !others.has(line))
    .join('\n');
}

/** Reads only the lines that differ: in a long text, this runs for every typed character. */
const namesSameTimes = (a: string, b: string): boolean =>
  whenWords(linesOnlyIn(a, b)) === whenWords(linesOnlyIn(b, a));

/** When something was typed. */
type TypedAt = { readonly today: DayKey; readonly isNight: boolean };

const TOMORROW_RE = new RegExp(`\\b(?:${TOMORROW.join('|')})\\b`, 'i');

/**
 * The day from which words typed now count, if that isn't the day of the note. At ten past midnight, "tomorrow" in
 * yesterday's note is still the day that has just begun.
 */
function dayOfTyping(noteDay: DayKey, words: string, { today, isNight }: TypedAt) {
  if (today <= noteDay) return undefined;
  const isSameEvening = isNight && TOMORROW_RE.test(words) && today === addDays(noteDay, 1);
  return isSameEvening ? undefined : today;
}

/**
 * Updates the `writtenOn` of an item or a text after the user has typed in it. "Tomorrow" means the day after today,
 * even in a note that is some days old. If the words for a day or a time didn't change, they keep their day.
 */
function typedToday<T extends Written>(
  noteDay: DayKey,
  before: Pick<Written, 'text' | 'writtenOn'>,
  typed: T,
  at: TypedAt,
): T {
  const written = dayOfTyping(noteDay, typed.text, at);
  if (before.writtenOn === written || before.text === typed.text) return typed;
  if (namesSameTimes(before.text, typed.text)) return typed;
  const isOtherLine = before.text.includes('\n') && whenWords(before.text) !== '';
  if (isOtherLine) return typed;
  if (isOnSameDay(before.text, typed.text, before.writtenOn ?? noteDay, at.today)) return typed;
  return withWrittenDay(typed, whenWords(typed.text) ? written : undefined);
}

const NOTHING = { text: '' };

/**
 * The segment after the user has typed or spoken in it, or pasted something. Its texts remember today if they newly name
 * a day or a time.
 */
export function segmentTypedToday(
  noteDay: DayKey,
  before: Segment,
  typed: Segment,
  at: TypedAt,
): Segment {
  const texts: readonly Written[] = isListSegment(before)
    ? before.items
    : [before].filter((segment) => segment.type === 'text');
  const textsBefore = new Map(texts.map((text) => [text.id, text]));
  const [segment = typed] = changeWritten([typed], (written) => {
    const textBefore = textsBefore.get(written.id) ?? NOTHING;
    return textBefore === written ? written : typedToday(noteDay, textBefore, written, at);
  });
  return segment;
}
