import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { isSame } from '@/model/isSame';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import { visibleText } from '@/model/text/inlineMarks';
import {
  cameAlong,
  isAlong,
  latest,
  namedTimestamps,
  orderOf,
  orderTimestamps,
  packTimestamps,
  partTimestamps,
  type Timestamps,
  uniteTimestamps,
} from './timestamps';
import { CELLS, isWritten, markedAs, type Way, type Ways, wayOf, waysIn } from './ways';

/** How each member of a record merges. Null for a value that merges as a whole. */
export function membersWays(value: unknown, way: Way): Ways | null {
  if (way === 'cells') return Array.isArray(value) ? CELLS : null;
  return typeof way === 'object' && isPlainRecord(value) ? waysIn(way, value) : null;
}

export type Entry = string | { readonly id: string };
export const keyOf = (entry: Entry): string => (isText(entry) ? entry : entry.id);

/** Whether the value is a list whose entries have distinct keys: their ids, or in a list of tags the tags. */
export const isList = (value: unknown, way: Way): value is readonly Entry[] =>
  Array.isArray(value) &&
  (way === 'tags' || typeof way === 'object') &&
  new Set(value.map(keyOf)).size === value.length;

/**
 * The timestamps of a value after it was changed from `before` to `after`: parts that differ get `mark`, the rest keep
 * theirs.
 */
export function markChanges(
  marks: Timestamps,
  before: unknown,
  after: unknown,
  mark: Timestamps,
  way: Way,
): Timestamps {
  if (isSame(before, after)) return marks;
  if (way === 'order') return markOrder(marks, before as string[], after as string[], mark);
  const whole = latest(partTimestamps(marks, ''));
  const parts: Record<string, Timestamps> = {};
  if (isList(before, way) && isList(after, way)) {
    const old = new Map(before.map((entry) => [keyOf(entry), entry]));
    for (const entry of after) {
      const key = keyOf(entry);
      const was = old.get(key);
      const changed = partTimestamps(mark, key);
      parts[key] = was
        ? markChanges(partTimestamps(marks, key), was, entry, changed, way)
        : changed;
    }
    const order = markOrder(marks, before.map(keyOf), after.map(keyOf), mark);
    return packTimestamps(whole, { ...parts, ...orderTimestamps(order) });
  }
  const ways = membersWays(after, way);
  if (!ways || !membersWays(before, way)) {
    const isSmall = isAlong(mark) || way === 'along' || looksSame(before, after, way);
    return isSmall ? withSmallChange(marks, mark) : mark;
  }
  const old = before as Entries<unknown>;
  const recent = after as Entries<unknown>;
  for (const member of Object.keys({ ...old, ...recent })) {
    const part = markedAs(ways, member);
    const memberWay = wayOf(ways, member);
    const changed = partTimestamps(mark, part);
    if (memberWay === 'time' || isSame(parts[part], changed)) continue;
    const was = own(old, member);
    const is = own(recent, member);
    const known = parts[part] ?? partTimestamps(marks, part);
    // The title of a link is fetched for its address, so it doesn't count as a new address.
    const isFetched = member !== part && wayOf(ways, part) === 'whole' && !isSame(was, is);
    parts[part] = isFetched
      ? withSmallChange(known, changed)
      : markChanges(known, was, is, changed, memberWay);
  }
  return packTimestamps(whole, { ...namedTimestamps(marks), ...parts });
}

/** Smart Format makes names and times bold when the user leaves a note. That isn't rewriting. */
const looksSame = (before: unknown, after: unknown, way: Way): boolean =>
  isWritten(way) && isText(before) && isText(after) && visibleText(before) === visibleText(after);

/** For a change that reaches the other devices, but loses to any concurrent change there. */
const withSmallChange = (marks: Timestamps, mark: Timestamps): Timestamps =>
  uniteTimestamps(marks, cameAlong(latest(mark)));

/**
 * The timestamps of a list of note ids after it was changed. Only its order counts: where a note belongs is part of the
 * note itself.
 */
export function markOrder(
  marks: Timestamps,
  before: readonly string[],
  after: readonly string[],
  mark: Timestamps,
): Timestamps {
  if (isSame(before, after)) return marks;
  const old = new Set(before);
  const recent = new Set(after);
  const stayedBefore = before.filter((key) => recent.has(key));
  const stayedAfter = after.filter((key) => old.has(key));
  const isMoved = !isSame(stayedBefore, stayedAfter);
  return packTimestamps(latest(partTimestamps(marks, '')), {
    ...orderTimestamps(mark),
    ...(isMoved ? {} : orderOf(marks)),
  });
}
