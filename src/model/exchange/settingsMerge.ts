import { isSame } from '@/model/isSame';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import { SETTINGS, type Settings, type Tombstones } from '@/model/settings';
import type { Named, Synced, SyncedRecords } from '@/model/settings/setting';
import { type CleanSettings, isKind, pick, SYNCED, type SyncedSettings } from './settingsKinds';

/** The local value when the merged one equals it: stores and views tell a change by identity. */
const unlessSame = <T>(local: T, merged: T): T => (isSame(local, merged) ? local : merged);

/** Applies `change` to each synced setting. */
const mapSynced = (
  settings: SyncedSettings,
  change: (value: unknown, name: keyof SyncedSettings, setting: Synced<unknown>) => unknown,
): SyncedSettings =>
  Object.fromEntries(
    SYNCED.map((name) => [name, change(settings[name], name, SETTINGS[name])]),
  ) as SyncedSettings;

/**
 * Merges the user's collections and progress with those of a backup or another device. A value that
 * doesn't change keeps its identity.
 */
export const mergeSynced = (local: SyncedSettings, incoming: CleanSettings): SyncedSettings =>
  mapSynced(local, (ours, name, { merge }) => {
    const theirs = incoming[name];
    return theirs === undefined ? ours : unlessSame(ours, merge(ours, theirs));
  });

type Records = readonly Named[];

/** Applies `change` to each synced list of records: templates, starters and repeating notes. */
const mapRecords = (
  settings: SyncedSettings,
  change: (
    list: Records,
    name: keyof SyncedSettings,
    rules: SyncedRecords<Named>['records'],
  ) => Records,
): SyncedSettings =>
  mapSynced(settings, (value, name, setting) =>
    'records' in setting
      ? change(value as Records, name, (setting as SyncedRecords<Named>).records)
      : value,
  );

/**
 * Restores templates, starters and repeating notes that were deleted here. Each gets a new id, since its old one
 * stays deleted. A record that an earlier restore has already brought back isn't added again.
 */
export const reviveDeleted = (
  local: SyncedSettings,
  merged: SyncedSettings,
  tombstones: Tombstones,
): SyncedSettings =>
  mapRecords(merged, (list, name) => {
    const ours = local[name] as Records;
    const revived = list.flatMap((entry) => {
      if (ours.some(({ id }) => id === entry.id)) return entry;
      if (ours.some((other) => isSame({ ...other, id: '' }, { ...entry, id: '' }))) return [];
      return Object.hasOwn(tombstones, entry.id) ? { ...entry, id: newId() } : entry;
    });
    return unlessSame(list, revived);
  });

/** Chooses by id, which begins with the creation time, so that all devices keep the same records. */
function newest(list: Records, count: number): Records {
  const ids = list.map(({ id }) => id);
  const byTime = ids.toSorted((a, b) => a.length - b.length || (a < b ? -1 : 1));
  const kept = new Set(byTime.slice(-count));
  return list.filter(({ id }) => kept.has(id));
}

/** Merges with another device of the same user: what was deleted on either stays deleted. */
export const mergeFromDevice = (
  local: SyncedSettings,
  remote: CleanSettings,
  tombstones: Tombstones,
): SyncedSettings =>
  mapRecords(
    mergeSynced(local, remote),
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
    (name, value) => !isKind('synced', name) && !isSame(value, current[name as keyof Settings]),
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
  const preferences = pick(others, (name) => !isKind('deviceOnly', name));
  const { crazyStyle, reduceMotion, lowSensory } = { ...current, ...preferences };
  const tooLively = crazyStyle && (reduceMotion || lowSensory);
  return {
    preferences: tooLively ? { ...preferences, crazyStyle: false } : preferences,
    turnOnLock: lockRuvo === true && !current.lockRuvo,
  };
}
