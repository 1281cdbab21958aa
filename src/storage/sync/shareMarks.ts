// Shared notes reach each device of a user twice: from the sharing server, and from the user's other devices. Without
// this file, a device would take what it gets from the server for its own edit and sync it as new, and a removed row
// would come back every time. So the version vector also contains the version of each share: a device that has received
// that version has seen every change in it, and every removal.

import { isSame } from '@/model/isSame';
import { markChanges } from '@/model/join/markChanges';
import {
  EXISTENCE,
  hasVersion,
  inShare,
  joinVectors,
  latest,
  namedTimestamps,
  packTimestamps,
  partTimestamps,
  type Timestamps,
  vectorOf,
} from '@/model/join/timestamps';
import { markedAs, waysOf } from '@/model/join/ways';
import { type Entries, entryOf, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData, Page } from '@/model/records';
import type { Settings } from '@/model/settings';
import { isKeptFrom } from '@/sharing/applyDoc';
import { withIdsHere } from '@/sharing/pageNoteIds';
import { knownShare } from '@/sharing/shareBases';
import type { ShareDoc } from '@/sharing/shareDoc';
import { type SharedEntry, sharedList } from '@/sharing/sharedItems';
import type { KnownNotes } from './joinNotes';

/** Adds the version of a share to timestamps of changes that it contains. */
type AddVersion = (marks: Timestamps) => Timestamps;

/** Adds to the timestamps of shared notes the first version of the share that contains the change. */
export function withShareMarks<T extends KnownNotes>(
  notes: T,
  settings: Settings,
  last: KnownNotes | null,
): T {
  const { data } = notes;
  let { heard, marks } = notes;
  for (const entry of sharedList(data)) {
    if (last && isAsBefore(last, data, entry)) continue;
    const { base } = knownShare({ data, settings }, entry, entry.info) ?? {};
    if (!base) continue;
    const { id } = entry.info;
    const addVersion: AddVersion = (one) => inShare(id, base.version, one);
    const notesHere =
      base.kind === 'page' ? withIdsHere(data, base.page.id, base.blocks) : [base.block];
    const sharedNotes = notesHere.map((note) => ({ ...note, saved: false }));
    const notesInBase = [...sharedNotes, ...takenOff(base, last, data)];
    const pagesInBase = base.kind === 'page' ? [base.page] : [];
    heard = joinVectors(heard, vectorOf(id, base.version));
    marks = {
      days: marks.days,
      blocks: addToEach<Block>(marks.blocks, data.blocks, notesInBase, addVersion),
      pages: addToEach<Page>(marks.pages, data.pages, pagesInBase, addVersion),
    };
  }
  return { ...notes, heard, marks };
}

/**
 * The notes that others have taken off a shared page since the last pass. They are now in the user's Saved list, or on a
 * locked page of their own if the shared one is locked, and only this place follows from the share. If the user's other
 * device has a later version, in which the note is back on the shared page, that one wins.
 */
function takenOff(base: ShareDoc, last: KnownNotes | null, data: NoteData): Block[] {
  if (base.kind !== 'page' || !last) return [];
  const idsInBase = new Set(withIdsHere(data, base.page.id, base.blocks).map(({ id }) => id));
  const idsBefore = own(last.data.pages, base.page.id)?.blockIds ?? [];
  return idsBefore.flatMap((id) => {
    const note = own(data.blocks, id);
    if (!note || !isKeptFrom(base.page.id, note) || idsInBase.has(id)) return [];
    const { dayKey, pageId, standalone, fromPage, saved } = note;
    return { id, dayKey, pageId, standalone, fromPage, saved } as Block;
  });
}

/** Whether the share is unchanged since the last pass. Comparing hundreds of them would take longer than a frame. */
function isAsBefore({ data, heard }: KnownNotes, now: NoteData, entry: SharedEntry): boolean {
  const { kind, localId, info } = entry;
  const page = kind === 'page' ? own(now.pages, localId) : undefined;
  const ids = page?.blockIds ?? [localId];
  return (
    hasVersion(heard, info.id, info.version) &&
    own(data.pages, localId) === page &&
    ids.every((id) => entryOf(data.blocks, id) === entryOf(now.blocks, id))
  );
}

function addToEach<R extends Block | Page>(
  marks: Entries<Timestamps>,
  records: Entries<R>,
  recordsInBase: readonly R[],
  addVersion: AddVersion,
): Entries<Timestamps> {
  const changes = recordsInBase.flatMap((inBase) => {
    const { id } = inBase;
    const here = own(records, id);
    const known = own(marks, id);
    if (!here || !known) return [];
    const next = addToRecord(known, here, { ...inBase, shared: here.shared }, addVersion);
    return isSame(next, known) ? [] : [[id, next] as const];
  });
  return changes.length > 0 ? withChanges(marks, Object.fromEntries(changes)) : marks;
}

/** Parts that differ from the common version keep their timestamps: they haven't been sent yet. */
function addToRecord(
  marks: Timestamps,
  here: Block | Page,
  inBase: Block | Page,
  addVersion: AddVersion,
): Timestamps {
  const ways = waysOf(here);
  const parts = [...EXISTENCE, ...Object.keys(inBase).map((member) => markedAs(ways, member))];
  const sent = parts.map((part) => [part, addVersion(partTimestamps(marks, part))] as const);
  const whole = latest(addVersion(latest(partTimestamps(marks, ''))));
  const all = packTimestamps(whole, { ...namedTimestamps(marks), ...Object.fromEntries(sent) });
  return markChanges(all, inBase, here, marks, ways);
}
