// All that is saved beside the notes: the user's choices, and what features must know after a restart.
// Each setting is declared once, in the file of its topic.
import { gameSettings } from './game/gameSettings';
import { own } from './own';
import { playSettings } from './play/playSettings';
import { copySettings } from './settings/copies';
import { record, type ValuesOf } from './settings/fields';
import { installationSettings } from './settings/installation';
import { lookSettings } from './settings/look';
import { noticeSettings } from './settings/notices';
import { pageSettings } from './settings/pages';
import { reuseSettings } from './settings/reuse';
import type { Setting } from './settings/setting';
import { sharingSettings } from './settings/sharing';
import { todaySettings } from './settings/today';
import { writingSettings } from './settings/writing';

export const SETTINGS = {
  ...writingSettings,
  ...todaySettings,
  ...pageSettings,
  ...reuseSettings,
  ...lookSettings,
  ...noticeSettings,
  ...sharingSettings,
  ...copySettings,
  ...installationSettings,
  ...playSettings,
  ...gameSettings,
};

export type Settings = ValuesOf<typeof SETTINGS>;

/** Whether the setting is saved in a row of its own, because it is large or changes often. */
export const hasOwnRow = (name: string): boolean =>
  own<Setting>(SETTINGS, name)?.hasOwnRow === true;

export type PagesSort = NonNullable<Settings['pagesSort']>;
export type Tombstones = Settings['syncTombstones'];

export const { first: DEFAULT_SETTINGS, read: readSettings } = record(SETTINGS);
