import { isPlainRecord } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import { whereTheyDiffer, withChanges } from '@/model/layeredMap';
import { isUntouchedCopy } from '@/model/notes/schedules';
import { own } from '@/model/own';
import type { Block, Millis, NoteData } from '@/model/records';

// Two devices can change one note before either hears of the other. Their clocks can't tell that from
// one change after the other, and the words of the earlier version would be lost. So with each note goes
// what it was made of: for every device, the time of the latest change of its own that is in there.

/** The changes in one version of a note, by the id of the device they were made on. */
export type Edits = Readonly<Record<string, Millis>>;
/** By the id of the note. Only notes that changed since their first device brought them have any. */
export type NoteEdits = Readonly<Record<string, Edits>>;

/** The notes that this device last had in common with what it knows of the others. */
export type SyncBase = { readonly data: NoteData; readonly edits: NoteEdits };

/** What any other version takes the place of. */
const NONE: Edits = {};

/**
 * What a note is made of. One that was only brought counts as a change with a name of its own: two devices
 * can bring a note of the same backup, each changed in its way.
 */
export function editsOf(edits: NoteEdits, note: Block): Edits {
  const known = own(edits, note.id);
  if (known) return known;
  return isUntouchedCopy(note) ? NONE : { [`@${note.updatedAt}`]: 1 };
}

/** Whether our version has all the changes in theirs. */
export const includes = (ours: Edits, theirs: Edits): boolean =>
  ours === theirs ||
  Object.keys(theirs).every((device) => (own(ours, device) ?? 0) >= (theirs[device] ?? 0));

export function joinEdits(ours: Edits, theirs: Edits): Edits {
  if (includes(ours, theirs)) return ours;
  if (includes(theirs, ours)) return theirs;
  const joined: Record<string, Millis> = { ...ours };
  for (const [device, at] of Object.entries(theirs)) {
    joined[device] = Math.max(own(joined, device) ?? 0, at);
  }
  return joined;
}

/** What the notes are made of when the device has changed them since the base. */
export function editsSince(base: SyncBase, data: NoteData, device: string): NoteEdits {
  return withEdits(base, data, (old, block) =>
    // No change is earlier than what it changes, so earlier versions are from before the base. One of the
    // same time has its words, and only another place: its page is gone, for example.
    block.updatedAt >= old.updatedAt
      ? { ...editsOf(base.edits, old), [device]: block.updatedAt }
      : NONE,
  );
}

/**
 * The same for a device that has nothing in common with the base but a backup, perhaps. What it changed
 * itself, after `broughtAt`, is nobody else's. Of the rest the later version counts.
 */
export function editsOfStranger(
  base: SyncBase,
  data: NoteData,
  device: string,
  broughtAt: Millis,
): NoteEdits {
  return withEdits(base, data, (old, { updatedAt }) => {
    if (updatedAt > broughtAt) return { [device]: updatedAt };
    return updatedAt > old.updatedAt ? { ...editsOf(base.edits, old), [device]: updatedAt } : NONE;
  });
}

function withEdits(
  base: SyncBase,
  data: NoteData,
  editsOfChanged: (old: Block, block: Block) => Edits,
): NoteEdits {
  const [before, after] = whereTheyDiffer(base.data.blocks, data.blocks);
  const changes: Record<string, Edits | undefined> = {};
  for (const block of Object.values(after)) {
    const old = own(before, block.id);
    if (!old) changes[block.id] = undefined;
    else if (!isSame(old, block)) changes[block.id] = editsOfChanged(old, block);
  }
  return Object.keys(changes).length > 0 ? withChanges(base.edits, changes) : base.edits;
}

/** What another device says its notes are made of. Null from versions that didn't say it. */
export function readEdits(value: unknown): NoteEdits | null {
  if (!isPlainRecord(value)) return null;
  const isEdits = (edits: unknown) =>
    isPlainRecord(edits) && Object.values(edits).every((at) => typeof at === 'number');
  return Object.values(value).every(isEdits) ? (value as NoteEdits) : null;
}
