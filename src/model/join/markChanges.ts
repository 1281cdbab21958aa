import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import { visibleText } from '@/model/text/inlineMarks';
import {
  cameAlong,
  latest,
  type Marks,
  namedMarks,
  orderMarks,
  orderOf,
  packMarks,
  partMarks,
  uniteMarks,
} from './marks';
import { CELLS, isWritten, markedAs, type Way, type Ways, wayOf, waysIn } from './ways';

/** The ways of the members of something that is changed member by member. */
export function membersWays(value: unknown, way: Way): Ways | null {
  if (way === 'cells') return Array.isArray(value) ? CELLS : null;
  return typeof way === 'object' && isPlainRecord(value) ? waysIn(way, value) : null;
}

export type Entry = string | { readonly id: string };
export const keyOf = (entry: Entry): string => (isText(entry) ? entry : entry.id);

/** Whose entries can be told apart: by their ids, and tags by themselves. */
export const isList = (value: unknown, way: Way): value is readonly Entry[] =>
  Array.isArray(value) &&
  (way === 'tags' || typeof way === 'object') &&
  new Set(value.map(keyOf)).size === value.length;

/** The marks of a value that was changed since: `mark`, or of each part its own. */
export function markChanges(
  marks: Marks,
  before: unknown,
  after: unknown,
  mark: Marks,
  way: Way,
): Marks {
  if (isSame(before, after)) return marks;
  if (way === 'order') return markOrder(marks, before as string[], after as string[], mark);
  const whole = latest(partMarks(marks, ''));
  const parts: Record<string, Marks> = {};
  if (isList(before, way) && isList(after, way)) {
    const old = new Map(before.map((entry) => [keyOf(entry), entry]));
    for (const entry of after) {
      const key = keyOf(entry);
      const [was, recent] = [old.get(key), partMarks(mark, key)];
      parts[key] = was ? markChanges(partMarks(marks, key), was, entry, recent, way) : recent;
    }
    const order = markOrder(marks, before.map(keyOf), after.map(keyOf), mark);
    return packMarks(whole, { ...parts, ...orderMarks(order) });
  }
  const ways = membersWays(after, way);
  if (!ways || !membersWays(before, way)) {
    return looksSame(before, after, way) ? withSmallChange(marks, mark) : mark;
  }
  const [old, recent] = [before as Entries<unknown>, after as Entries<unknown>];
  for (const member of Object.keys({ ...old, ...recent })) {
    const part = markedAs(ways, member);
    const memberWay = wayOf(ways, member);
    const changed = partMarks(mark, part);
    if (memberWay === 'time' || isSame(parts[part], changed)) continue;
    const [was, is] = [own(old, member), own(recent, member)];
    const known = parts[part] ?? partMarks(marks, part);
    const isFetched = member !== part && wayOf(ways, part) === 'whole' && !isSame(was, is);
    parts[part] = isFetched
      ? withSmallChange(known, changed)
      : markChanges(known, was, is, changed, memberWay);
  }
  return packMarks(whole, { ...namedMarks(marks), ...parts });
}

/** Names and times become bold by themselves when somebody leaves a note. */
const looksSame = (before: unknown, after: unknown, way: Way): boolean =>
  isWritten(way) && isText(before) && isText(after) && visibleText(before) === visibleText(after);

/** A change that reaches everybody, but gives way to whatever others have made of the value. */
const withSmallChange = (marks: Marks, mark: Marks): Marks =>
  uniteMarks(marks, cameAlong(latest(mark)));

/** The same for a list of notes, of which nothing counts but the order: a note says itself where it is. */
export function markOrder(
  marks: Marks,
  before: readonly string[],
  after: readonly string[],
  mark: Marks,
): Marks {
  if (isSame(before, after)) return marks;
  const [old, recent] = [new Set(before), new Set(after)];
  const stayed = after.filter((key) => old.has(key));
  const isMoved = before.filter((key) => recent.has(key)).some((key, at) => key !== stayed[at]);
  return packMarks(latest(partMarks(marks, '')), {
    ...orderMarks(mark),
    ...(isMoved ? {} : orderOf(marks)),
  });
}
