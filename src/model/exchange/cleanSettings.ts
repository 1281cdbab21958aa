import { own } from '@/model/own';
import { DEFAULT_SETTINGS, readSettings, SETTINGS, type Settings } from '@/model/settings';
import { isPlainRecord } from './checkValues';
import { type CleanSettings, pick } from './settingsKinds';

/** What can be used of the settings in a backup or another device's document. */
export function cleanBackupSettings(raw: unknown): CleanSettings {
  if (!isPlainRecord(raw)) return {};
  const clean = Object.entries(SETTINGS)
    .filter(([name, { kind }]) => kind !== 'deviceOnly' && Object.hasOwn(raw, name))
    .map(([name, { read }]) => [name, read(raw[name])] as const);
  return Object.fromEntries(clean.filter(([, value]) => value !== undefined));
}

/**
 * The settings as this application saved them, with defaults for those added since. Lists stay as they
 * are: the next save would lose an entry that was refused here.
 */
export function savedSettings(stored: unknown): Settings {
  const lists = pick(
    Object(stored),
    (name, value) => Array.isArray(value) && Array.isArray(own<unknown>(DEFAULT_SETTINGS, name)),
  );
  return { ...(readSettings(stored) ?? DEFAULT_SETTINGS), ...lists };
}
