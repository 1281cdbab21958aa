import { isSame } from '@/model/isSame';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import { SETTINGS, type Settings, type Tombstones } from '@/model/settings';
import type { Kept, KeptRecords, Named } from '@/model/settings/setting';
import { type CleanSettings, isOf, KEPT, type KeptSettings, pick } from './settingsKinds';

/** The local value when the merged one says the same: whoever compares by identity sees no change. */
const unlessSame = <T>(local: T, merged: T): T => (isSame(local, merged) ? local : merged);

/** What `change` makes of each collection. */
const mapKept = (
  kept: KeptSettings,
  change: (value: unknown, name: keyof KeptSettings, setting: Kept<unknown>) => unknown,
): KeptSettings =>
  Object.fromEntries(
    KEPT.map((name) => [name, change(kept[name], name, SETTINGS[name])]),
  ) as KeptSettings;

/**
 * Merges the user's collections and progress with those from elsewhere. What says the same as before
 * stays the same record.
 */
export const mergeKept = (local: KeptSettings, incoming: CleanSettings): KeptSettings =>
  mapKept(local, (ours, name, { merge }) => {
    const theirs = incoming[name];
    return theirs === undefined ? ours : unlessSame(ours, merge(ours, theirs));
  });

type Records = readonly Named[];

/** What `change` makes of each collection of records that the user makes and deletes. */
const mapRecords = (
  kept: KeptSettings,
  change: (
    list: Records,
    name: keyof KeptSettings,
    rules: KeptRecords<Named>['records'],
  ) => Records,
): KeptSettings =>
  mapKept(kept, (value, name, setting) =>
    'records' in setting
      ? change(value as Records, name, (setting as KeptRecords<Named>).records)
      : value,
  );

/**
 * Lets a restore bring back templates, starters and repeating notes that were deleted here: each
 * comes as a new one, for its old id stays deleted. One that came back before isn't doubled.
 */
export const reviveKept = (
  local: KeptSettings,
  merged: KeptSettings,
  tombstones: Tombstones,
): KeptSettings =>
  mapRecords(merged, (list, name) => {
    const ours = local[name] as Records;
    const revived = list.flatMap((entry) => {
      if (ours.some(({ id }) => id === entry.id)) return entry;
      if (ours.some((other) => isSame({ ...other, id: '' }, { ...entry, id: '' }))) return [];
      return Object.hasOwn(tombstones, entry.id) ? { ...entry, id: newId() } : entry;
    });
    return unlessSame(list, revived);
  });

/** An id begins with the time it was made at. By that each device keeps the same ones, in whatever order. */
function newest(list: Records, count: number): Records {
  const ids = list.map(({ id }) => id);
  const byTime = ids.toSorted((a, b) => a.length - b.length || (a < b ? -1 : 1));
  const kept = new Set(byTime.slice(-count));
  return list.filter(({ id }) => kept.has(id));
}

/** Merges the kept settings of two devices of one user: what was deleted on either stays deleted. */
export const mergeKeptSync = (
  local: KeptSettings,
  remote: CleanSettings,
  tombstones: Tombstones,
): KeptSettings =>
  mapRecords(
    mergeKept(local, remote),
    (list, name, { changedAt, most = Number.POSITIVE_INFINITY }) => {
      const theirs = remote[name] as Records | undefined;
      const latest = mapChanged(list, (entry) => {
        const other = changedAt && theirs?.find(({ id }) => id === entry.id);
        return other && changedAt(other) > changedAt(entry) ? other : entry;
      });
      const living = latest.filter(({ id }) => !Object.hasOwn(tombstones, id));
      if (living.length > most) return newest(living, most);
      return living.length === latest.length ? latest : living;
    },
  );

/** The preferences of a backup that differ from the current ones: a restore offers them. */
export const preferencesFrom = (current: Settings, restored: CleanSettings): CleanSettings =>
  pick(
    restored,
    (name, value) => !isOf('kept', name) && !isSame(value, current[name as keyof Settings]),
  );

/**
 * What may be applied of the preferences the user accepted. A lock is only ever turned on by the user:
 * `turnOnLock` says that the backup had one.
 */
export function applicablePreferences(
  current: Settings,
  offered: CleanSettings,
): { readonly preferences: CleanSettings; readonly turnOnLock: boolean } {
  const { lockRuvo, lockHideOutside: _hide, ...others } = offered;
  const preferences = pick(others, (name) => !isOf('deviceOnly', name));
  const { crazyStyle, reduceMotion, lowSensory } = { ...current, ...preferences };
  const tooLively = crazyStyle && (reduceMotion || lowSensory);
  return {
    preferences: tooLively ? { ...preferences, crazyStyle: false } : preferences,
    turnOnLock: lockRuvo === true && !current.lockRuvo,
  };
}
