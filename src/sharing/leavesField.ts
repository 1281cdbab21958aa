import { isSame } from '@/model/isSame';
import { entriesIn } from '@/model/join/entryCopy';
import type { Block } from '@/model/records';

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
