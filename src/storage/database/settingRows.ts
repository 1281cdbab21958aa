// Most settings share a row. One that is large or changes often has a row of its own: no other change
// writes it again, and its changes write nothing else.
import { isPlainRecord } from '@/model/exchange/checkValues';
import { pick } from '@/model/exchange/settingsKinds';
import { hasOwnRow, SETTINGS, type Settings } from '@/model/settings';

export type SettingKey = 'settings' | `settings:${string}`;
export type SettingRow = readonly [key: SettingKey, value: unknown];

const rowKey = (name: string): SettingKey => `settings:${name}`;

/** The rows to write when the settings change from `before` to `next`. */
export function changedSettings(before: Partial<Settings>, next: Settings): readonly SettingRow[] {
  const names = Object.keys({ ...before, ...next }) as (keyof Settings)[];
  const changed = names.filter((name) => before[name] !== next[name]);
  const inOwnRows = changed.filter(hasOwnRow).map((name): SettingRow => [rowKey(name), next[name]]);
  if (inOwnRows.length === changed.length) return inOwnRows;
  return [['settings', pick(next, (name) => !hasOwnRow(name))], ...inOwnRows];
}

/** Joins the settings of all rows. Earlier versions wrote them all into one. */
export function joinSettings(rows: readonly SettingRow[]): Readonly<Record<string, unknown>> {
  const common = rows.find(([key]) => key === 'settings')?.[1];
  const inOwnRows = rows.filter(([key]) => key !== 'settings');
  return {
    ...(isPlainRecord(common) ? common : {}),
    ...Object.fromEntries(inOwnRows.map(([key, value]) => [key.slice(rowKey('').length), value])),
  };
}

const NAMES = Object.keys(SETTINGS);

/** Whether every setting is in the row where this version writes it. */
export function areAsWritten(rows: readonly SettingRow[]): boolean {
  const values = new Map(rows);
  const common = Object(values.get('settings'));
  return NAMES.every((name) =>
    hasOwnRow(name) ? values.has(rowKey(name)) : Object.hasOwn(common, name),
  );
}

/**
 * The names of settings that damage removed from the rows. A missing setting may also be one that was added
 * in a later version. So it only counts if this very version wrote the rows, or if its row can't be read.
 */
export function lostSettings(
  rows: readonly SettingRow[],
  isSameVersion: boolean,
): readonly string[] {
  const values = new Map(rows);
  const joined = joinSettings(rows);
  const isLost = isSameVersion || !isPlainRecord(values.get('settings'));
  return NAMES.filter((name) => joined[name] === undefined && (isLost || values.has(rowKey(name))));
}
