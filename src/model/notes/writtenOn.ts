import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, DayKey, ListItem, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { listDay } from '@/model/time/listDay';
import { findWhen, readWhen } from '@/model/time/readWhen';

/**
 * The day from which an item's text counts once its note stands on another day: "tomorrow" stays the day after it was
 * written. Undefined for what is meant for any day, such as "Call at 3pm".
 */
function dayToKeep(block: Block, segId: string, { text, writtenOn }: ListItem): DayKey | undefined {
  if (writtenOn || !text.trim()) return writtenOn;
  const { day, time } = readWhen(visibleText(text), block.dayKey);
  const isForDay = day || (time && listDay(block, segId, block.dayKey) !== block.dayKey);
  return isForDay ? block.dayKey : undefined;
}

/** The same for an item that goes to a list of its own, without the "Friday" that stands above it here. */
export function dayToCarry(block: Block, segId: string, item: ListItem): DayKey | undefined {
  const written = dayToKeep(block, segId, item);
  // The title goes along.
  if (!written || block.segments[0]?.id === segId) return written;
  const namesDay = readWhen(visibleText(item.text), written).day !== null;
  return namesDay ? written : listDay(block, segId, written);
}

export const withWrittenDay = (
  { writtenOn: _, ...item }: ListItem,
  writtenOn: DayKey | undefined,
): ListItem => (writtenOn ? { ...item, writtenOn } : item);

const changeItems = (
  segments: readonly Segment[],
  change: (item: ListItem, segId: string) => ListItem,
): readonly Segment[] =>
  mapChanged(segments, (segment) => {
    if (!isListSegment(segment)) return segment;
    const items = mapChanged(segment.items, (item) => change(item, segment.id));
    return items === segment.items ? segment : { ...segment, items };
  });

/** The note on another day. What its items say of days stays true. */
export function putOnDay(block: Block, dayKey: DayKey): Block {
  const segments = changeItems(block.segments, (item, segId) => {
    const day = dayToKeep(block, segId, item);
    const writtenOn = day === dayKey ? undefined : day;
    return writtenOn === item.writtenOn ? item : withWrittenDay(item, writtenOn);
  });
  return { ...block, dayKey, segments };
}

/** The words in which a text names days and times. */
function whenWords(text: string): string {
  const visible = visibleText(text);
  const { days, times } = findWhen(visible);
  return [...days, ...times].map(({ start, end }) => visible.slice(start, end)).join('\n');
}

/**
 * An item in which the user has just typed. People write in a note for days, above all in a pinned one, and mean
 * the day after today by "tomorrow". Words that stay as they were keep their day.
 */
export function typedToday(
  noteDay: DayKey,
  before: ListItem,
  typed: ListItem,
  today: DayKey,
): ListItem {
  const written = today > noteDay ? today : undefined;
  if (before.writtenOn === written || before.text === typed.text) return typed;
  const words = whenWords(typed.text);
  if (words === whenWords(before.text)) return typed;
  return withWrittenDay(typed, words ? written : undefined);
}
