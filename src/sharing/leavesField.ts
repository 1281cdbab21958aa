import { isSame } from '@/model/isSame';
import { entriesIn } from '@/model/join/entryCopy';
import type { Block } from '@/model/records';

/**
 * Whether the segment or row with the keyboard focus is the same in another version of the note. Only then may that
 * version replace the note while the user is typing. False when the focus key names nothing in the note.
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
