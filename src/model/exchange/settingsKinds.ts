import { own } from '@/model/own';
import { SETTINGS, type Settings } from '@/model/settings';
import type { Setting } from '@/model/settings/setting';

type Kind = Setting['kind'];
type NamesOf<K extends Kind> = {
  [Name in keyof Settings]: (typeof SETTINGS)[Name]['kind'] extends K ? Name : never;
}[keyof Settings];

/** The user's collections and progress. */
export type KeptSettings = Pick<Settings, NamesOf<'kept'>>;
/** Settings from outside, as far as they could be read. */
export type CleanSettings = Partial<Omit<Settings, NamesOf<'deviceOnly'>>>;

/** Whether the setting is one of that kind. Nothing is known of those of a later version. */
export const isOf = (kind: Kind, name: string) => own<Setting>(SETTINGS, name)?.kind === kind;

export const KEPT = Object.keys(SETTINGS).filter((name) =>
  isOf('kept', name),
) as readonly (keyof KeptSettings)[];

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
  pick(settings, (name) => !isOf('deviceOnly', name));

export const keptForSync = (settings: KeptSettings): KeptSettings =>
  pick(settings, (name) => isOf('kept', name)) as KeptSettings;
