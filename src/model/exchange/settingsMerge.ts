import { isSame } from '@/model/isSame';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import { HANDLED_MAX } from '@/model/notes/looseEnds';
import { own } from '@/model/own';
import type { Millis, Schedule } from '@/model/records';
import type {
  CrazyProgress,
  CrazyStreak,
  GameSave,
  GeodeLog,
  Settings,
  Tombstones,
} from '@/model/settings';
import { normalize, scoreOf } from './gameSave';
import { type CleanSettings, isDeviceOnly, isKept, type KeptSettings, pick } from './settingsKinds';

const MAX_SYNCED_STARTERS = 20;

/** The local value when the merged one says the same: whoever compares by identity sees no change. */
const unlessSame = <T>(local: T, merged: T): T => (isSame(local, merged) ? local : merged);

type Named = { readonly id: string };

/** The local entries, then the incoming ones that the local list lacks. */
function unite<T>(
  local: readonly T[],
  incoming: readonly T[] = [],
  keyOf: (entry: T) => unknown = (entry) => entry,
): readonly T[] {
  const held = new Set(local.map(keyOf));
  const added = incoming.filter((entry) => !held.has(keyOf(entry)));
  return added.length > 0 ? [...local, ...added] : local;
}

const uniteById = <T extends Named>(local: readonly T[], incoming?: readonly T[]) =>
  unite(local, incoming, (entry) => entry.id);

function mergeGeodes(local: GeodeLog, incoming: GeodeLog): GeodeLog {
  const shelf = { ...local.shelf };
  for (const [gem, count] of Object.entries(incoming.shelf)) {
    shelf[gem] = Math.max(own(shelf, gem) ?? 0, count);
  }
  return { shelf, cracked: Math.max(local.cracked, incoming.cracked) };
}

function mergeStreak(local: CrazyStreak, incoming: CrazyStreak): CrazyStreak {
  const later = (incoming.last ?? '') > (local.last ?? '') ? incoming : local;
  return { ...later, best: Math.max(local.best, incoming.best) };
}

function mergeProgress(local: CrazyProgress, incoming: CrazyProgress): CrazyProgress {
  const earned = { ...local.earned };
  for (const [id, at] of Object.entries(incoming.earned)) {
    earned[id] = Math.min(own(earned, id) ?? at, at);
  }
  return { ...(incoming.xp > local.xp ? incoming : local), earned };
}

function mergeGame(local: GameSave, incoming: GameSave): GameSave {
  const ours = normalize(local);
  return scoreOf(incoming) > scoreOf(ours) ? incoming : ours;
}

/**
 * Merges the user's collections and progress with those from elsewhere. What says the same as before
 * stays the same record.
 */
export function mergeKept(local: KeptSettings, incoming: CleanSettings): KeptSettings {
  const merge = <K extends keyof KeptSettings>(
    name: K,
    join: (local: KeptSettings[K], incoming: KeptSettings[K]) => KeptSettings[K],
  ): KeptSettings[K] => {
    const other = incoming[name] as KeptSettings[K] | undefined;
    return other === undefined ? local[name] : unlessSame(local[name], join(local[name], other));
  };
  return {
    gemsWon: merge('gemsWon', unite),
    holidaysIntroduced: merge('holidaysIntroduced', unite),
    tipsSeen: merge('tipsSeen', unite),
    funSeen: merge('funSeen', unite),
    geodes: merge('geodes', mergeGeodes),
    crazyStreak: merge('crazyStreak', mergeStreak),
    crazyProgress: merge('crazyProgress', mergeProgress),
    wiggleton: merge('wiggleton', mergeGame),
    userPresets: merge('userPresets', uniteById),
    userStarters: merge('userStarters', uniteById),
    schedules: merge('schedules', uniteById),
    looseEndsHandled: merge('looseEndsHandled', (ours, theirs) =>
      unite(ours, theirs).slice(-HANDLED_MAX),
    ),
  };
}

type EntryLists = Pick<Settings, 'userPresets' | 'userStarters' | 'schedules'>;

const changeEntries = (
  kept: KeptSettings,
  change: <T extends Named>(list: readonly T[], name: keyof EntryLists) => readonly T[],
): KeptSettings => ({
  ...kept,
  userPresets: change(kept.userPresets, 'userPresets'),
  userStarters: change(kept.userStarters, 'userStarters'),
  schedules: change(kept.schedules, 'schedules'),
});

/**
 * Lets a restore bring back templates, starters and repeating notes that were deleted here: each
 * comes as a new one, for its old id stays deleted. One that came back before isn't doubled.
 */
export function reviveKept(
  local: KeptSettings,
  merged: KeptSettings,
  tombstones: Tombstones,
): KeptSettings {
  return changeEntries(merged, (list, name) => {
    const ours: readonly Named[] = local[name];
    const revived = list.flatMap((entry) => {
      if (ours.some(({ id }) => id === entry.id)) return entry;
      if (ours.some((other) => isSame({ ...other, id: '' }, { ...entry, id: '' }))) return [];
      return Object.hasOwn(tombstones, entry.id) ? { ...entry, id: newId() } : entry;
    });
    return unlessSame(list, revived);
  });
}

/** Merges the kept settings of two devices of one user: what was deleted on either stays deleted. */
export function mergeKeptSync(
  local: KeptSettings,
  remote: CleanSettings,
  tombstones: Tombstones,
): KeptSettings {
  const merged = mergeKept(local, remote);
  const newer = mapChanged(merged.schedules, (schedule) => {
    const other = remote.schedules?.find(({ id }) => id === schedule.id);
    return other && changedAt(other) > changedAt(schedule) ? other : schedule;
  });
  const living = changeEntries({ ...merged, schedules: newer }, (list) => {
    const left = list.filter((entry) => !Object.hasOwn(tombstones, entry.id));
    return left.length === list.length ? list : left;
  });
  const starters = living.userStarters;
  return starters.length > MAX_SYNCED_STARTERS
    ? { ...living, userStarters: starters.slice(-MAX_SYNCED_STARTERS) }
    : living;
}

const changedAt = (schedule: Schedule): Millis => schedule.updatedAt ?? schedule.createdAt;

/** The preferences of a backup that differ from the current ones: a restore offers them. */
export const preferencesFrom = (current: Settings, restored: CleanSettings): CleanSettings =>
  pick(restored, (name, value) => !isKept(name) && !isSame(value, current[name as keyof Settings]));

/**
 * What may be applied of the preferences the user accepted. A lock is only ever turned on by the user:
 * `turnOnLock` says that the backup had one.
 */
export function applicablePreferences(
  current: Settings,
  offered: CleanSettings,
): { readonly preferences: CleanSettings; readonly turnOnLock: boolean } {
  const { lockRuvo, lockHideOutside: _hide, ...others } = offered;
  const preferences = pick(others, (name) => !isDeviceOnly(name));
  const { crazyStyle, reduceMotion, lowSensory } = { ...current, ...preferences };
  const tooLively = crazyStyle && (reduceMotion || lowSensory);
  return {
    preferences: tooLively ? { ...preferences, crazyStyle: false } : preferences,
    turnOnLock: lockRuvo === true && !current.lockRuvo,
  };
}
