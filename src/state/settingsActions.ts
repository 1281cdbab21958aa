import { applyPatch } from '@/model/applyPatch';
import { cleanBackupSettings } from '@/model/exchange/cleanSettings';
import type { CleanSettings } from '@/model/exchange/settingsKinds';
import { mergeSynced, preferencesFrom, reviveDeleted } from '@/model/exchange/settingsMerge';
import { EMPTY_DATA } from '@/model/kinds';
import { followRestored } from '@/model/notes/schedules';
import type { NoteData } from '@/model/records';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import type { NotesAccess } from './notesState';

export const settingsActions = ({ read, write }: NotesAccess) => ({
  /** Applies the patch to the settings. A setting that is a record or list is replaced as a whole. */
  updateSettings: (patch: Partial<Settings>) =>
    write({ settings: applyPatch(read().settings, patch) }),

  /**
   * Stores the notes, already merged with those of a backup, and merges the backup's settings. Only collections
   * and progress are merged. Returns the preferences that differ, for the user to decide.
   */
  importBackup: (data: NoteData, backupSettings?: unknown): CleanSettings => {
    const { settings } = read();
    const restored = cleanBackupSettings(backupSettings);
    const merged = reviveDeleted(
      settings,
      mergeSynced(settings, restored),
      settings.syncTombstones,
    );
    write({
      data: followRestored(data, restored.schedules ?? [], merged.schedules, Date.now()),
      settings: applyPatch(settings, merged),
    });
    return preferencesFrom(settings, restored);
  },

  /** Removes every note, day and page from this device only. */
  clearNotes: () => write({ data: EMPTY_DATA }),

  /** Resets notes and settings. It stays the same installation, whose backups still exist. */
  resetAll: () => {
    const { installedAt, syncDevice, lastBackupAt } = read().settings;
    write({ data: EMPTY_DATA });
    // In a second step: removing shared notes makes the store keep their last versions in the settings.
    write({ settings: { ...DEFAULT_SETTINGS, installedAt, syncDevice, lastBackupAt } });
  },
});
