import { commonPart, mergeBlock3 } from '@/model/exchange/threeWayMerge';
import { isSame } from '@/model/isSame';
import { whereTheyDiffer, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { weave } from '@/model/weave';
import { placeNotes } from '../recoverNotes';
import { canonicalText } from './canonicalText';
import {
  type Edits,
  editsOf,
  editsSince,
  includes,
  joinEdits,
  type NoteEdits,
  type SyncBase,
} from './edits';
import { keepSame, keepsPlaces } from './keepSame';
import type { SyncDoc } from './syncDoc';

/** A device away for longer than this may bring a deleted note back. */
const TOMBSTONE_MS: Millis = 120 * 24 * 60 * 60 * 1000;

type Local = {
  readonly data: NoteData;
  readonly edits: NoteEdits;
  readonly tombstones: Tombstones;
  /** When the order of the notes was last settled. */
  readonly savedAt: Millis;
};

/**
 * The notes of this device and of another, merged against `base`, which this one had before. A deletion
 * beats every edit up to its moment and loses to a later one.
 */
export function mergeSync(local: Local, remote: SyncDoc, now: Millis, base: SyncBase): Local {
  const { data } = local;
  const theirEdits = remote.edits ?? editsSince(base, remote.data, remote.device);
  const tombstones = latestTimes(local.tombstones, remote.tombstones);
  const isDeleted = ({ id, updatedAt }: Block | Page) =>
    (own(tombstones, id) ?? Number.NEGATIVE_INFINITY) >= updatedAt;
  const mergeRecords = <T extends Block | Page>(
    ours: Readonly<Record<string, T>>,
    theirs: Readonly<Record<string, T>>,
    merge: (ours: T, theirs: T) => T,
  ): Readonly<Record<string, T>> => {
    const changes: Record<string, T | undefined> = {};
    const [here, there] = whereTheyDiffer(ours, theirs);
    for (const id of Object.keys({ ...here, ...there })) {
      const [mine, other] = [own(here, id), own(there, id)];
      const record = mine && other ? merge(mine, other) : (mine ?? other);
      changes[id] = record && keepMark(record, mine);
    }
    for (const id of Object.keys(tombstones)) {
      const record = Object.hasOwn(changes, id) ? changes[id] : own(ours, id);
      if (record && isDeleted(record)) changes[id] = undefined;
    }
    const isUntouched = Object.keys(changes).every((id) => changes[id] === own(ours, id));
    return isUntouched ? ours : withChanges(ours, changes);
  };

  const blocks = mergeRecords(data.blocks, remote.data.blocks, (ours, theirs) =>
    mergeNote(
      { note: ours, edits: editsOf(local.edits, ours) },
      { note: theirs, edits: editsOf(theirEdits, theirs) },
      base,
    ),
  );
  const pages = mergeRecords(data.pages, remote.data.pages, mergePage);
  return {
    data: placeMerged(local, remote, blocks, pages),
    edits: joinNoteEdits(local, remote, theirEdits, blocks),
    tombstones: pruneTombstones(tombstones, now),
    savedAt: Math.max(local.savedAt, remote.savedAt),
  };
}

function placeMerged(
  local: Local,
  remote: SyncDoc,
  blocks: NoteData['blocks'],
  pages: NoteData['pages'],
): NoteData {
  const { data } = local;
  const asBefore = { blocks, pages, days: data.days };
  if (data.days === remote.data.days && keepsPlaces(data, asBefore)) {
    return data.blocks === blocks ? data : asBefore;
  }
  const days = mergeDays(data.days, remote.data.days, isLater(remote, local), blocks);
  return keepSame(data, placeNotes(blocks, days, pages));
}

/** Both devices must follow the same one, or they'd swap their orders. */
function isLater(theirs: Pick<SyncDoc, 'savedAt' | 'data'>, ours: typeof theirs): boolean {
  if (theirs.savedAt !== ours.savedAt) return theirs.savedAt > ours.savedAt;
  return canonicalText(theirs.data.days) > canonicalText(ours.data.days);
}

/** What the merged notes are made of. */
function joinNoteEdits(
  local: Local,
  remote: SyncDoc,
  theirs: NoteEdits,
  merged: NoteData['blocks'],
): NoteEdits {
  const changes: Record<string, Edits | undefined> = {};
  const joinOne = (id: string): Edits | undefined => {
    if (!own(merged, id)) return undefined;
    const [here, there] = [own(local.data.blocks, id), own(remote.data.blocks, id)];
    if (!here || !there) return own(here ? local.edits : theirs, id);
    const isAsBrought = !own(local.edits, id) && !own(theirs, id);
    if (isAsBrought && here.updatedAt === there.updatedAt) return undefined;
    return joinEdits(editsOf(local.edits, here), editsOf(theirs, there));
  };
  const [here, there] = whereTheyDiffer(local.data.blocks, remote.data.blocks);
  for (const id of Object.keys({ ...local.edits, ...theirs, ...here, ...there })) {
    const joined = joinOne(id);
    if (joined !== own(local.edits, id)) changes[id] = joined;
  }
  return Object.keys(changes).length > 0 ? withChanges(local.edits, changes) : local.edits;
}

export function pruneTombstones(tombstones: Tombstones, now: Millis): Tombstones {
  return Object.fromEntries(
    Object.entries(tombstones).filter(([, deletedAt]) => deletedAt >= now - TOMBSTONE_MS),
  );
}

function latestTimes(ours: Tombstones, theirs: Tombstones): Tombstones {
  const latest: Record<string, Millis> = { ...ours };
  for (const [id, deletedAt] of Object.entries(theirs)) {
    latest[id] = Math.max(own(latest, id) ?? 0, deletedAt);
  }
  return latest;
}

/** Sharing is a matter of this device's account, so another device never ends it. */
function keepMark<T extends Block | Page>(record: T, ours: T | undefined): T {
  return record.shared || !ours?.shared ? record : { ...record, shared: ours.shared };
}

type Version = { readonly note: Block; readonly edits: Edits };

function mergeNote(ours: Version, theirs: Version, base: SyncBase): Block {
  if (isSame(ours.note, theirs.note)) return ours.note;
  const winner = lastWritten(ours.note, theirs.note);
  const hasTheirs = includes(ours.edits, theirs.edits);
  const hasOurs = includes(theirs.edits, ours.edits);
  // Made of the same changes, both have all words, and every device must choose the same one.
  if (hasTheirs && hasOurs) return winner;
  if (hasTheirs) return ours.note;
  if (hasOurs) return theirs.note;

  const old = own(base.data.blocks, ours.note.id);
  const isBefore =
    old && [ours, theirs].every(({ edits }) => includes(edits, editsOf(base.edits, old)));
  const before = isBefore ? old : (commonPart(ours.note, theirs.note) as Block);
  const merged = mergeBlock3(before, ours.note, theirs.note, winner === ours.note);
  if (isSame({ ...merged, updatedAt: 0 }, { ...winner, updatedAt: 0 })) return winner;
  return { ...merged, updatedAt: merged.updatedAt + 1 };
}

/**
 * The later version; of two equally late ones that with more words. Both devices must choose the same
 * one, or they'd swap theirs at every sync.
 */
function lastWritten(ours: Block, theirs: Block): Block {
  if (ours.updatedAt !== theirs.updatedAt) return ours.updatedAt > theirs.updatedAt ? ours : theirs;
  const words = ({ title, segments }: Block) => canonicalText([title, segments]).length;
  const more =
    words(ours) - words(theirs) || (canonicalText(ours) > canonicalText(theirs) ? 1 : -1);
  return more > 0 ? ours : theirs;
}

function mergePage(ours: Page, theirs: Page): Page {
  if (isSame(ours, theirs)) return ours;
  const winner = lastChanged(ours, theirs);
  const other = winner === ours ? theirs : ours;
  return { ...winner, blockIds: weave(winner.blockIds, other.blockIds, 'end') };
}

function lastChanged(ours: Page, theirs: Page): Page {
  if (ours.updatedAt !== theirs.updatedAt) return ours.updatedAt > theirs.updatedAt ? ours : theirs;
  return canonicalText(ours) >= canonicalText(theirs) ? ours : theirs;
}

/** Each day's notes in the order of the side that changed last, with those of the other between. */
function mergeDays(
  ours: NoteData['days'],
  theirs: NoteData['days'],
  remoteLeads: boolean,
  blocks: NoteData['blocks'],
): Record<DayKey, readonly string[]> {
  const days: Record<DayKey, readonly string[]> = {};
  for (const dayKey of new Set([...Object.keys(ours), ...Object.keys(theirs)])) {
    const [here, there] = [own(ours, dayKey) ?? [], own(theirs, dayKey) ?? []];
    const [leading, following] = remoteLeads ? [there, here] : [here, there];
    const ids = here === there ? here : weave(leading, following, 'top');
    days[dayKey] = ids.filter((id) => {
      const block = own(blocks, id);
      return block?.dayKey === dayKey && !block.standalone;
    });
  }
  return days;
}
