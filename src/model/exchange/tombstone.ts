import { own } from '@/model/own';
import type { Block, Millis, NoteData, Page } from '@/model/records';
import type { Settings, Tombstones } from '@/model/settings';

/** A device away for longer than this may bring a deleted note back. */
export const TOMBSTONE_MS: Millis = 120 * 24 * 60 * 60 * 1000;

export function pruneTombstones(tombstones: Tombstones, now: Millis): Tombstones {
  const all = Object.entries(tombstones);
  const recent = all.filter(([, deletedAt]) => deletedAt >= now - TOMBSTONE_MS);
  return recent.length === all.length ? tombstones : Object.fromEntries(recent);
}

/** Remembers the ids as deleted, so that neither a restore nor a sync brings them back. */
export function tombstone(settings: Settings, ids: readonly string[], now: Millis): Settings {
  if (ids.length === 0) return settings;
  const deleted = Object.fromEntries(ids.map((id) => [id, now]));
  return { ...settings, syncTombstones: { ...settings.syncTombstones, ...deleted } };
}

/**
 * The id under which a deleted page is remembered as locked. Restored from a backup that is older than its
 * lock, it must be locked again.
 */
export const lockTombstone = (pageId: string): string => `lock of ${pageId}`;

/**
 * Tombstones for notes that were removed because they were empty. They have the time of the empty version. So if
 * another device has written in the note since, its later version stays.
 */
export const tombstoneEmpty = (settings: Settings, notes: readonly Block[]): Settings =>
  notes.reduce((all, { id, updatedAt }) => tombstone(all, [id], updatedAt), settings);

/**
 * Whether the last sync pass may have seen the note, even if it reached no other device. The next pass brings a note
 * back that is missing without a tombstone.
 */
export const mayBeSynced = ({ createdAt }: Block, { syncMergedAt }: Settings): boolean =>
  syncMergedAt !== null && createdAt <= syncMergedAt;

/** The time for a restored record. It is later than the record's tombstone, or the next sync would delete it again. */
export const restoredAt = (settings: Settings, id: string, now: Millis): Millis =>
  Math.max(now, (own(settings.syncTombstones, id) ?? 0) + 1);

/**
 * Gives restored and reimported notes and pages a later time than their tombstones, or the next sync would delete
 * them again.
 */
export function reviveRestored(
  before: NoteData,
  merged: NoteData,
  tombstones: Readonly<Record<string, Millis>>,
  now: Millis,
): NoteData {
  const revive = <T extends Block | Page>(
    old: Readonly<Record<string, T>>,
    records: Readonly<Record<string, T>>,
  ): Readonly<Record<string, T>> => {
    const revived = Object.entries(tombstones).flatMap(([id, deletedAt]) => {
      const record = own(old, id) ? undefined : own(records, id);
      if (!record || deletedAt < record.updatedAt) return [];
      return [[id, { ...record, updatedAt: Math.max(now, deletedAt + 1) }]];
    });
    return revived.length > 0 ? { ...records, ...Object.fromEntries(revived) } : records;
  };
  const blocks = revive(before.blocks, merged.blocks);
  const pages = revive(before.pages, merged.pages);
  const isUntouched = blocks === merged.blocks && pages === merged.pages;
  return isUntouched ? merged : { ...merged, blocks, pages };
}
