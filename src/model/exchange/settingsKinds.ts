// How settings travel. Some never leave the device. The user's collections and progress are merged,
// never replaced. The rest are preferences, which a restore only offers.

import type { Settings } from '@/model/settings';

/** These never leave the device, and are never taken from outside. */
const DEVICE_ONLY = [
  'topOfMindPosted',
  'topOfMindPostedSummary',
  'topOfMindDoneFor',
  'reminderSnoozes',
  'scheduleNotices',
  'syncProvider',
  'syncTombstones',
  'shareBases',
  'syncLastAt',
  'syncMergedAt',
  'syncAccount',
  'syncICloudId',
  'syncDevice',
  'sharesImported',
  'pageWidgets',
  'lastBackupAt',
  'installedAt',
  'onboarded',
  'crazyJar',
  'funLastAt',
  'recapClosed',
  'windDownDismissed',
  'leftAt',
  'crashAsked',
  'inboxApplied',
  'crashReports',
] as const satisfies readonly (keyof Settings)[];

/** The user's collections and progress. */
export const KEPT = [
  'gemsWon',
  'holidaysIntroduced',
  'tipsSeen',
  'funSeen',
  'geodes',
  'crazyStreak',
  'crazyProgress',
  'wiggleton',
  'userPresets',
  'userStarters',
  'schedules',
  'looseEndsHandled',
] as const satisfies readonly (keyof Settings)[];

export type KeptSettings = Pick<Settings, (typeof KEPT)[number]>;
/** Settings from outside, as far as they could be read. */
export type CleanSettings = Partial<Omit<Settings, (typeof DEVICE_ONLY)[number]>>;

const includes = (names: readonly string[], name: string) => names.includes(name);

export const isDeviceOnly = (name: string) => includes(DEVICE_ONLY, name);
export const isKept = (name: string) => includes(KEPT, name);

/** The record with the chosen members only. */
export function pick<T extends object>(
  record: T,
  choose: (name: string, value: unknown) => boolean,
) {
  return Object.fromEntries(
    Object.entries(record).filter(([name, value]) => choose(name, value)),
  ) as Partial<T>;
}

export const settingsForBackup = (settings: Settings): CleanSettings =>
  pick(settings, (name) => !isDeviceOnly(name));

export const keptForSync = (settings: Settings): KeptSettings =>
  Object.fromEntries(KEPT.map((name) => [name, settings[name]])) as KeptSettings;
