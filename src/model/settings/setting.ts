// How a setting travels. Each is declared with one of these, in the file of its topic.
import type { Millis } from '@/model/records';
import { type Field, listOf, type Readable } from './fields';

type Weight = { readonly isHeavy?: true };

/** A choice of the user. Backups carry it, and a restore only offers it. */
type Preference<T> = Field<T> & Weight & { readonly kind: 'preference' };

/** What the user has gathered or reached. With backups and other devices it is merged, never replaced. */
export type Kept<T> = Field<T> & Weight & { readonly kind: 'kept'; merge(ours: T, theirs: T): T };

/** It never leaves the device, and is never taken from outside. */
type DeviceOnly<T> = Field<T> & Weight & { readonly kind: 'deviceOnly' };

export type Setting = Preference<unknown> | Kept<unknown> | DeviceOnly<unknown>;

export const preference = <T>(field: Field<T>): Preference<T> => ({ ...field, kind: 'preference' });
export const deviceOnly = <T>(field: Field<T>): DeviceOnly<T> => ({ ...field, kind: 'deviceOnly' });
export const kept = <T>(field: Field<T>, merge: (ours: T, theirs: T) => T): Kept<T> => ({
  ...field,
  kind: 'kept',
  merge,
});

/** One that can be large, or changes all the time: it is saved apart, so that others don't wait for it. */
export const heavy = <S extends Setting>(setting: S): S => ({ ...setting, isHeavy: true });

export type Named = { readonly id: string };

type RecordRules<T> = {
  /** Of two versions on two devices the later one counts. Without it, each device keeps its own. */
  changedAt?(entry: T): Millis;
  /** How many of them devices take from each other. */
  readonly most?: number;
};

/**
 * Records that the user makes and deletes. What was deleted on one device goes from all, and a restore
 * brings it back as a new one.
 */
export type KeptRecords<T extends Named> = Kept<readonly T[]> & {
  readonly records: RecordRules<T>;
};

export function keptRecords<T extends Named>(
  entry: Readable<T>,
  records: RecordRules<T> = {},
): KeptRecords<T> {
  const { first, read } = listOf(entry);
  // Of those with one id the first counts.
  const readDistinct = (value: unknown) => {
    const list = read(value);
    return list && uniteById([], list);
  };
  return { ...kept({ first, read: readDistinct }, uniteById), records };
}

/** Our entries, then those of theirs that we lack. */
export function unite<T>(
  ours: readonly T[],
  theirs: readonly T[],
  keyOf: (entry: T) => unknown = (entry) => entry,
): readonly T[] {
  const held = new Set(ours.map(keyOf));
  const added = theirs.filter((entry) => held.size < held.add(keyOf(entry)).size);
  return added.length > 0 ? [...ours, ...added] : ours;
}

const uniteById = <T extends Named>(ours: readonly T[], theirs: readonly T[]) =>
  unite(ours, theirs, ({ id }) => id);
