import { flag } from '@/model/settings/fields';
import { heavy, kept, preference } from '@/model/settings/setting';
import { gameSave } from './gameSave';
import { furtherSave } from './levels';

export const gameSettings = {
  wiggleton: heavy(kept(gameSave, furtherSave)),
  /** The mascot also walks on Today outside Crazy Style. */
  squigOutside: preference(flag(false)),
};
