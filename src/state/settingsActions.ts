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
  /** Lays the patch over the settings. A setting that is a record or list is replaced whole. */
  updateSettings: (patch: Partial<Settings>) =>
    write({ settings: applyPatch(read().settings, patch) }),

  /**
   * Takes in the notes as merged with a backup, and the settings the backup carried. Collections and
   * progress are merged; the preferences that differ are returned, for the user to decide.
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

  /** Removes every note, day and page from this device; others keep theirs. */
  clearNotes: () => write({ data: EMPTY_DATA }),

  /** Starts anew, but as the same installation, whose backups are still there. */
  resetAll: () => {
    const { installedAt, syncDevice, lastBackupAt } = read().settings;
    write({ data: EMPTY_DATA });
    // Only now: of every shared note that goes, the settings keep what it said.
    write({ settings: { ...DEFAULT_SETTINGS, installedAt, syncDevice, lastBackupAt } });
  },
});
