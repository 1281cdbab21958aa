// Most settings share a row. One that is large or changes often has a row of its own: no other change
// writes it again, and its changes write nothing else.
import { isPlainRecord } from '@/model/exchange/checkRecords';
import { pick } from '@/model/exchange/settingsKinds';
import { own } from '@/model/own';
import { SETTINGS, type Settings } from '@/model/settings';
import type { Setting } from '@/model/settings/setting';

export type SettingKey = 'settings' | `settings:${string}`;
export type SettingRow = readonly [key: SettingKey, value: unknown];

const isHeavy = (name: string) => own<Setting>(SETTINGS, name)?.isHeavy === true;
const keyOf = (name: string): SettingKey => `settings:${name}`;

export const SETTING_KEYS: readonly SettingKey[] = [
  'settings',
  ...Object.keys(SETTINGS).filter(isHeavy).map(keyOf),
];

/** The rows to write so that they hold `next`, when they hold `before` now. */
export function changedSettings(before: Partial<Settings>, next: Settings): readonly SettingRow[] {
  const names = Object.keys({ ...before, ...next }) as (keyof Settings)[];
  const changed = names.filter((name) => before[name] !== next[name]);
  const heavy = changed.filter(isHeavy).map((name): SettingRow => [keyOf(name), next[name]]);
  if (heavy.length === changed.length) return heavy;
  return [['settings', pick(next, (name) => !isHeavy(name))], ...heavy];
}

/** The settings in the rows. Earlier versions wrote all into one. */
export function joinSettings(rows: readonly SettingRow[]): Readonly<Record<string, unknown>> {
  const common = rows.find(([key]) => key === 'settings')?.[1];
  const heavy = rows.filter(([key]) => key !== 'settings');
  return {
    ...(isPlainRecord(common) ? common : {}),
    ...Object.fromEntries(heavy.map(([key, value]) => [key.slice(keyOf('').length), value])),
  };
}

/** Whether a setting that has a row of its own still stands in the one of all. */
export const areTogether = (rows: readonly SettingRow[]) =>
  rows.some(([key, value]) => key === 'settings' && Object.keys(Object(value)).some(isHeavy));
