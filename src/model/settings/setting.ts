// Says of each setting whether backups carry it and whether the user's devices sync it. Settings are
// declared with `preference`, `synced` or `deviceOnly`, in the file of their topic.
import type { Millis } from '@/model/records';
import { type Field, listOf, type Readable } from './fields';

type Saving = { readonly hasOwnRow?: true };

/** A choice of the user. Backups carry it, a restore only offers it, and it doesn't sync. */
type Preference<T> = Field<T> & Saving & { readonly kind: 'preference' };

/** A collection or progress of the user. Backups and other devices merge into it, never replace it. */
export type Synced<T> = Field<T> &
  Saving & { readonly kind: 'synced'; merge(ours: T, theirs: T): T };

/** A setting that never leaves the device, and is never read from a backup or another device. */
type DeviceOnly<T> = Field<T> & Saving & { readonly kind: 'deviceOnly' };

export type Setting = Preference<unknown> | Synced<unknown> | DeviceOnly<unknown>;

export const preference = <T>(field: Field<T>): Preference<T> => ({ ...field, kind: 'preference' });
export const deviceOnly = <T>(field: Field<T>): DeviceOnly<T> => ({ ...field, kind: 'deviceOnly' });
export const synced = <T>(field: Field<T>, merge: (ours: T, theirs: T) => T): Synced<T> => ({
  ...field,
  kind: 'synced',
  merge,
});

/** Saves a large setting, or one that changes often, in a database row of its own. */
export const ownRow = <S extends Setting>(setting: S): S => ({ ...setting, hasOwnRow: true });

export type Named = { readonly id: string };

type RecordRules<T> = {
  /** When an entry was last changed: the later of two versions wins. Without it, each device keeps its own. */
  changedAt?(entry: T): Millis;
  /** How many entries a sync leaves, at most. */
  readonly most?: number;
};

/**
 * Records that the user makes and deletes. What was deleted on one device goes from all, and a restore
 * brings it back as a new one.
 */
export type SyncedRecords<T extends Named> = Synced<readonly T[]> & {
  readonly records: RecordRules<T>;
};

export function syncedRecords<T extends Named>(
  entry: Readable<T>,
  records: RecordRules<T> = {},
): SyncedRecords<T> {
  const { first, read } = listOf(entry);
  // Of entries with the same id only the first stays.
  const readDistinct = (value: unknown) => {
    const list = read(value);
    return list && uniteById([], list);
  };
  return { ...synced({ first, read: readDistinct }, uniteById), records };
}

/** Our entries, then those of theirs that we lack. */
export function unite<T>(
  ours: readonly T[],
  theirs: readonly T[],
  keyOf: (entry: T) => unknown = (entry) => entry,
): readonly T[] {
  const held = new Set(ours.map(keyOf));
  // The set grows only with a key that is new, so an entry that stands in `theirs` twice is added once.
  const added = theirs.filter((entry) => held.size < held.add(keyOf(entry)).size);
  return added.length > 0 ? [...ours, ...added] : ours;
}

const uniteById = <T extends Named>(ours: readonly T[], theirs: readonly T[]) =>
  unite(ours, theirs, ({ id }) => id);
