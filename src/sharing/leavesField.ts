import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Block } from '@/model/records';

type Entry = { readonly id: string };

/**
 * Whether what somebody is just typing into says the same in another version of the note. Then that can take
 * its place under their hands. Where the key of the field names nothing of the note, nobody knows.
 */
export function leavesField(before: Block, after: Block | undefined, focusedKey: string): boolean {
  const ids = focusedKey.split(':');
  const held = (note: Block | undefined) =>
    note &&
    [{ id: note.id, title: note.title }, ...entriesIn(note.segments)].findLast(({ id }) =>
      ids.includes(id),
    );
  const field = held(before);
  return field !== undefined && isSame(field, held(after));
}

/** Segments, and the rows in them, in reading order. */
function entriesIn(value: unknown): readonly Entry[] {
  if (Array.isArray(value)) return value.flatMap(entriesIn);
  if (!isPlainRecord(value)) return [];
  const inside = Object.values(value).flatMap(entriesIn);
  return isText(value.id) ? [value as Entry, ...inside] : inside;
}
