// Shared notes reach each device of a user twice: from the sharing server, and from the user's other devices. Without
// this file, a device would take what it gets from the server for its own edit and sync it as new, and a removed row
// would come back for ever. So the version vector also contains the version of each share: a device that has received
// that version has seen every change in it, and every removal.

import { isSame } from '@/model/isSame';
import { markChanges } from '@/model/join/markChanges';
import {
  EXISTENCE,
  hasVersion,
  joinVectors,
  latest,
  namedTimestamps,
  packTimestamps,
  partTimestamps,
  type Timestamps,
  toldBy,
  vectorOf,
} from '@/model/join/timestamps';
import { markedAs, waysOf } from '@/model/join/ways';
import { type Entries, entryOf, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData, Page } from '@/model/records';
import type { Settings } from '@/model/settings';
import { isAlone } from '@/sharing/applyDoc';
import { knownShare } from '@/sharing/shareBases';
import { notesIn, type ShareDoc } from '@/sharing/shareDoc';
import { type SharedEntry, sharedList } from '@/sharing/sharedItems';
import type { KnownNotes } from './joinNotes';

type Tell = (marks: Timestamps) => Timestamps;

/** Adds to the timestamps of shared notes the version of the share that contains the change. */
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
    const tell: Tell = (one) => toldBy(id, base.version, one);
    const said = [
      ...notesIn(base).map((note) => ({ ...note, saved: false })),
      ...takenOff(base, last, data),
    ];
    const pages = base.kind === 'page' ? [base.page] : [];
    heard = joinVectors(heard, vectorOf(id, base.version));
    marks = {
      days: marks.days,
      blocks: tellEach<Block>(marks.blocks, data.blocks, said, tell),
      pages: tellEach<Page>(marks.pages, data.pages, pages, tell),
    };
  }
  return { ...notes, heard, marks };
}

/**
 * The notes that others have taken off a shared page since the last pass, as far as that changed them: the user keeps them
 * in Saved. If the user's other device knows a later version, in which the note is back on the page, that one wins.
 */
const takenOff = (page: ShareDoc, last: KnownNotes | null, { blocks }: NoteData) => {
  const before = page.kind === 'page' ? own(last?.data.pages ?? {}, page.page.id)?.blockIds : [];
  return (before ?? []).flatMap((id) => {
    const note = own(blocks, id);
    if (!note || !isAlone(note) || notesIn(page).some((one) => one.id === id)) return [];
    const { dayKey, standalone, fromPage, saved } = note;
    return { id, dayKey, standalone, fromPage, saved } as Block;
  });
};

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

function tellEach<R extends Block | Page>(
  marks: Entries<Timestamps>,
  records: Entries<R>,
  said: readonly R[],
  tell: Tell,
): Entries<Timestamps> {
  const changes = said.flatMap((one) => {
    const [here, known] = [own(records, one.id), own(marks, one.id)];
    const told = here && known && markTold(known, here, { ...one, shared: here.shared }, tell);
    return told && !isSame(told, known) ? [[one.id, told] as const] : [];
  });
  return changes.length > 0 ? withChanges(marks, Object.fromEntries(changes)) : marks;
}

/** Parts that differ from the shared version keep their timestamps: they haven't been sent yet. */
function markTold(
  marks: Timestamps,
  here: Block | Page,
  said: Block | Page,
  tell: Tell,
): Timestamps {
  const ways = waysOf(here);
  const parts = [...EXISTENCE, ...Object.keys(said).map((member) => markedAs(ways, member))];
  const told = parts.map((part) => [part, tell(partTimestamps(marks, part))] as const);
  const whole = latest(tell(latest(partTimestamps(marks, ''))));
  const all = packTimestamps(whole, { ...namedTimestamps(marks), ...Object.fromEntries(told) });
  return markChanges(all, said, here, marks, ways);
}
