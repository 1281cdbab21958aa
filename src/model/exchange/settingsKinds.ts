import { own } from '@/model/own';
import { SETTINGS, type Settings } from '@/model/settings';
import type { Setting } from '@/model/settings/setting';

type Kind = Setting['kind'];
type NamesOf<K extends Kind> = {
  [Name in keyof Settings]: (typeof SETTINGS)[Name]['kind'] extends K ? Name : never;
}[keyof Settings];

/** The user's collections and progress, which devices merge. */
export type SyncedSettings = Pick<Settings, NamesOf<'synced'>>;
/** Settings from outside, as far as they could be read. */
export type CleanSettings = Partial<Omit<Settings, NamesOf<'deviceOnly'>>>;

/** Whether the setting is of that kind. A setting that only a later version knows is of none. */
export const isKind = (kind: Kind, name: string) => own<Setting>(SETTINGS, name)?.kind === kind;

export const SYNCED = Object.keys(SETTINGS).filter((name) =>
  isKind('synced', name),
) as readonly (keyof SyncedSettings)[];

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
  pick(settings, (name) => !isKind('deviceOnly', name));

export const syncedSettings = (settings: SyncedSettings): SyncedSettings =>
  pick(settings, (name) => isKind('synced', name)) as SyncedSettings;
