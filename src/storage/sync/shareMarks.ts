// Shared notes reach each device of a user twice: from the sharing server, and from the user's other devices. Without
// this file, a device would take what it gets from the server for its own edit and sync it as new, and a removed row
// would come back every time. So the version vector also contains the version of each share: a device that has received
// that version has seen every change in it, and every removal.

import { byId } from '@/model/byId';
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
import { basesIn, knownShare } from '@/sharing/shareBases';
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
    const { synced = [] } = own(basesIn(settings), id) ?? {};
    const inBase = recordsIn(base, data);
    const kept = byId(takenOff(base, inBase.notes, last, data));
    const versions = [
      { ...inBase, notes: { ...inBase.notes, ...kept } },
      ...synced.map((version) => recordsIn(version, data)),
    ];
    heard = joinVectors(heard, vectorOf(id, base.version));
    marks = {
      days: marks.days,
      blocks: addToEach<Block>(
        marks.blocks,
        data.blocks,
        versions.map(({ notes }) => notes),
        addVersion,
      ),
      pages: addToEach<Page>(
        marks.pages,
        data.pages,
        versions.map(({ pages }) => pages),
        addVersion,
      ),
    };
  }
  return { ...notes, heard, marks };
}

/** The notes and the page of a document, with the ids that they have here. */
function recordsIn(doc: ShareDoc, data: NoteData) {
  const isPage = doc.kind === 'page';
  const notes = isPage ? withIdsHere(data, doc.page.id, doc.blocks) : [doc.block];
  const pages = isPage ? [{ ...doc.page, blockIds: notes.map(({ id }) => id) }] : [];
  return {
    notes: byId(notes.map((note): Block => ({ ...note, saved: false }))),
    pages: byId(pages),
  };
}

/**
 * The notes that others have taken off a shared page since the last pass. They are now in the user's Saved list, or on a
 * locked page of their own if the shared one is locked, and only this place follows from the share. If the user's other
 * device has a later version, in which the note is back on the shared page, that one wins.
 */
function takenOff(
  base: ShareDoc,
  notesInBase: Entries<Block>,
  last: KnownNotes | null,
  { blocks }: NoteData,
): Block[] {
  if (base.kind !== 'page' || !last) return [];
  const idsBefore = own(last.data.pages, base.page.id)?.blockIds ?? [];
  return idsBefore.flatMap((id) => {
    const note = own(blocks, id);
    if (!note || !isKeptFrom(base.page.id, note) || own(notesInBase, id)) return [];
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
  /** The records in the common version, and then those in each version that was synced since. */
  versions: readonly Entries<R>[],
  addVersion: AddVersion,
): Entries<Timestamps> {
  const changes = Object.keys(versions[0] ?? {}).flatMap((id) => {
    const here = own(records, id);
    const known = own(marks, id);
    if (!here || !known) return [];
    const all = versions.flatMap((version) => own(version, id) ?? []);
    const before = all.map((one) => ({ ...one, shared: here.shared }));
    const next = addToRecord(known, here, before, addVersion);
    return isSame(next, known) ? [] : [[id, next] as const];
  });
  return changes.length > 0 ? withChanges(marks, Object.fromEntries(changes)) : marks;
}

/**
 * Parts that differ from the common version keep their timestamps: they haven't been sent yet. So do parts that were
 * synced with another value since, and then changed back.
 */
function addToRecord(
  marks: Timestamps,
  here: Block | Page,
  versions: readonly (Block | Page)[],
  addVersion: AddVersion,
): Timestamps {
  const ways = waysOf(here);
  const parts = [
    ...EXISTENCE,
    ...Object.keys(versions[0] ?? {}).map((member) => markedAs(ways, member)),
  ];
  const sent = parts.map((part) => [part, addVersion(partTimestamps(marks, part))] as const);
  const whole = latest(addVersion(latest(partTimestamps(marks, ''))));
  const all = packTimestamps(whole, { ...namedTimestamps(marks), ...Object.fromEntries(sent) });
  return versions.reduce((left, before) => markChanges(left, before, here, marks, ways), all);
}
