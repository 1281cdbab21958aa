import { EMPTY_DATA } from '../kinds';
import { DEFAULT_SETTINGS, type Settings } from '../settings';
import type { NotesAccess } from './notesState';

export const settingsActions = ({ read, write }: NotesAccess) => ({
  /** Lays the patch over the settings. A setting that is a record or list is replaced whole. */
  updateSettings: (patch: Partial<Settings>) => {
    const { settings } = read();
    const names = Object.keys(patch) as (keyof Settings)[];
    if (names.some((name) => patch[name] !== settings[name])) {
      write({ settings: { ...settings, ...patch } });
    }
  },

  /** Removes every note, day and page from this device; others keep theirs. */
  clearNotes: () => write({ data: EMPTY_DATA }),

  /** Starts anew, but as the same installation. */
  resetAll: () => {
    const { installedAt, syncDevice } = read().settings;
    write({ data: EMPTY_DATA, settings: { ...DEFAULT_SETTINGS, installedAt, syncDevice } });
  },
});
