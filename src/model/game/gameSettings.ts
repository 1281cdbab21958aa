import { flag } from '@/model/settings/fields';
import { ownRow, preference, synced } from '@/model/settings/setting';
import { gameSave } from './gameSave';
import { furtherSave } from './levels';

export const gameSettings = {
  wiggleton: ownRow(synced(gameSave, furtherSave)),
  /** The game stays on Today outside Crazy Style, once it was played for an hour. */
  squigOutside: preference(flag(false)),
};
