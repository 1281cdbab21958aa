import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import {
  latest,
  type Mark,
  type Marks,
  namedMarks,
  orderMarks,
  orderOf,
  packMarks,
  partMarks,
} from './marks';

/** Members that say one thing together have one mark: devices must never mix theirs. */
const MARKED_AS: Entries<string> = {
  ...{ pageId: 'dayKey', standalone: 'dayKey', fromPage: 'dayKey', movedTo: 'dayKey' },
  ...{ folders: 'folder', shade: 'color' },
  ...{ name: 'address', latitude: 'address', longitude: 'address' },
  ...{ image: 'url', width: 'file', height: 'file' },
};
export const markedAs = (member: string): string => own(MARKED_AS, member) ?? member;

/**
 * Whose members are changed one by one, as the cells of a row. Others are one: the date of a page, or how it is
 * shared, where a version and what it says belong together.
 */
export const isRecord = (value: unknown, name = ''): value is Entries<unknown> =>
  name === 'cells'
    ? Array.isArray(value)
    : name !== 'shared' && isPlainRecord(value) && ('id' in value || 'items' in value);

export type Entry = string | { readonly id: string };
export const keyOf = (entry: Entry): string => (isText(entry) ? entry : entry.id);

/** Whose entries can be told apart: by their ids, and tags by themselves. */
export function isList(value: unknown, name: string): value is readonly Entry[] {
  if (!Array.isArray(value)) return false;
  const hasId = (entry: unknown) => isPlainRecord(entry) && isText(entry.id);
  return value.every(name === 'tags' ? isText : hasId) && hasNoTwins(value.map(keyOf));
}

const hasNoTwins = (keys: readonly string[]) => new Set(keys).size === keys.length;

/** The marks of a value that was changed since. */
export function markChanges(
  marks: Marks,
  before: unknown,
  after: unknown,
  mark: Mark,
  name = '',
): Marks {
  if (isSame(before, after)) return marks;
  if (name === 'blockIds') return markOrder(marks, before as string[], after as string[], mark);
  const whole = latest(partMarks(marks, ''));
  const parts: Record<string, Marks> = {};
  if (isList(before, name) && isList(after, name)) {
    const old = new Map(before.map((entry) => [keyOf(entry), entry]));
    for (const entry of after) {
      const key = keyOf(entry);
      const was = old.get(key);
      parts[key] = was ? markChanges(partMarks(marks, key), was, entry, mark) : mark;
    }
    const order = markOrder(marks, before.map(keyOf), after.map(keyOf), mark);
    return packMarks(whole, { ...parts, ...orderMarks(order) });
  }
  if (!isRecord(before, name) || !isRecord(after, name)) return mark;
  for (const member of Object.keys({ ...before, ...after })) {
    const part = markedAs(member);
    if (member === 'updatedAt' || parts[part] === mark) continue;
    const [was, is] = [own(before, member), own(after, member)];
    parts[part] = markChanges(partMarks(marks, part), was, is, mark, member);
  }
  return packMarks(whole, { ...namedMarks(marks), ...parts });
}

/** The same for a list of notes, of which nothing counts but the order: a note says itself where it is. */
export function markOrder(
  marks: Marks,
  before: readonly string[],
  after: readonly string[],
  mark: Mark,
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
