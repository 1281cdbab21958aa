import { mergeBlock3 } from '@/model/exchange/threeWayMerge';
import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { weave } from '@/model/weave';
import { placeNotes } from '../recoverNotes';
import { canonicalText } from './canonicalText';
import type { SyncDoc } from './syncDoc';

/** A device away for longer than this may bring a deleted note back. */
const TOMBSTONE_MS: Millis = 120 * 24 * 60 * 60 * 1000;

type Local = {
  readonly data: NoteData;
  readonly tombstones: Tombstones;
  /** When the notes last changed on this device. */
  readonly changedAt: Millis;
};
type Merged = Pick<Local, 'data' | 'tombstones'>;

/**
 * The notes of this device and of another, merged against `base`, which both once had in common. A
 * deletion beats every edit up to its moment and loses to a later one.
 */
export function mergeSync(
  local: Local,
  remote: SyncDoc | null,
  now: Millis,
  base: NoteData | null = null,
): Merged {
  if (!remote) {
    return { data: local.data, tombstones: pruneTombstones(local.tombstones, now) };
  }
  const tombstones = pruneTombstones(latestTimes(local.tombstones, remote.tombstones), now);
  const isDeleted = ({ id, updatedAt }: Block | Page) =>
    (own(tombstones, id) ?? Number.NEGATIVE_INFINITY) >= updatedAt;
  const mergeRecords = <T extends Block | Page>(
    ours: Readonly<Record<string, T>>,
    theirs: Readonly<Record<string, T>>,
    merge: (ours: T, theirs: T) => T,
  ): Record<string, T> => {
    const merged: Record<string, T> = {};
    for (const id of new Set([...Object.keys(ours), ...Object.keys(theirs)])) {
      const [here, there] = [own(ours, id), own(theirs, id)];
      const record = here && there ? merge(here, there) : (here ?? there);
      if (record && !isDeleted(record)) merged[id] = keepMark(record, here);
    }
    return merged;
  };

  const { data } = local;
  const blocks = mergeRecords(data.blocks, remote.data.blocks, (ours, theirs) =>
    mergeNote(base ? own(base.blocks, ours.id) : undefined, ours, theirs),
  );
  const pages = mergeRecords(data.pages, remote.data.pages, (ours, theirs) =>
    mergePage(base ? own(base.pages, ours.id) : undefined, ours, theirs),
  );
  const remoteLeads = remote.savedAt > local.changedAt;
  const days = mergeDays(data.days, remote.data.days, remoteLeads, blocks);
  return { data: keepSame(data, placeNotes(blocks, days, pages)), tombstones };
}

function pruneTombstones(tombstones: Tombstones, now: Millis): Tombstones {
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

function mergeNote(base: Block | undefined, ours: Block, theirs: Block): Block {
  if (isSame(ours, theirs)) return ours;
  const winner = lastWritten(ours, theirs);
  if (!base) return winner;
  if (isSame(ours, base)) return theirs.updatedAt >= base.updatedAt ? theirs : ours;
  if (isSame(theirs, base)) return ours;
  const merged = mergeBlock3(base, ours, theirs, winner === ours);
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

function mergePage(base: Page | undefined, ours: Page, theirs: Page): Page {
  if (isSame(ours, theirs)) return ours;
  const winner = lastChanged(base, ours, theirs);
  const other = winner === ours ? theirs : ours;
  return { ...winner, blockIds: weave(winner.blockIds, other.blockIds, 'end') };
}

function lastChanged(base: Page | undefined, ours: Page, theirs: Page): Page {
  if (ours.updatedAt !== theirs.updatedAt) return ours.updatedAt > theirs.updatedAt ? ours : theirs;
  if (isSame(ours, base)) return theirs;
  if (isSame(theirs, base)) return ours;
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
    const ids = remoteLeads ? weave(there, here, 'top') : weave(here, there, 'top');
    days[dayKey] = ids.filter((id) => {
      const block = own(blocks, id);
      return block?.dayKey === dayKey && !block.standalone;
    });
  }
  return days;
}

/** The merged notes, in the records and lists they were in before where those say the same. */
function keepSame(before: NoteData, merged: NoteData): NoteData {
  const data = {
    blocks: merged.blocks,
    days: keepSameEntries(before.days, merged.days),
    pages: keepSameEntries(before.pages, merged.pages),
  };
  return isSame(before, data) ? before : data;
}

const keepSameEntries = <V>(before: Readonly<Record<string, V>>, after: typeof before) =>
  Object.fromEntries(
    Object.entries(after).map(([key, value]) => {
      const old = own(before, key);
      return [key, old !== undefined && isSame(old, value) ? old : value];
    }),
  );
