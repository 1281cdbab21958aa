import { tombstone } from '@/model/exchange/tombstone';
import { addLooseEnds, type LooseEnd, pruneHandled } from '@/model/notes/looseEnds';
import {
  addMissedCopies,
  addScheduledCopies,
  applySchedule,
  type ScheduleRule,
} from '@/model/notes/schedules';
import { type PresetMode, presetFromPage } from '@/model/pages/presets';
import type { DayKey, NoteData, Preset } from '@/model/records';
import type { Settings } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import type { NotesAccess } from './notesState';

function withHandled(
  settings: Settings,
  chosen: readonly LooseEnd[],
  data: NoteData,
  today: DayKey,
): Settings {
  const handled = [...settings.looseEndsHandled, ...chosen.map(({ key }) => key)];
  return { ...settings, looseEndsHandled: pruneHandled(handled, data, today) };
}

/** Page templates, repeating notes, and items that come back from days past. */
export const reuseActions = ({ read, write }: NotesAccess) => ({
  /** Keeps the page as a template; null when it doesn't exist. */
  savePreset: (pageId: string, name?: string, mode?: PresetMode): Preset | null => {
    const { data, settings } = read();
    const preset = presetFromPage(data, pageId, name, mode);
    if (preset) {
      write({ settings: { ...settings, userPresets: [...settings.userPresets, preset] } });
    }
    return preset;
  },

  deletePreset: (id: string) => {
    const { settings } = read();
    const userPresets = settings.userPresets.filter((preset) => preset.id !== id);
    write({ settings: tombstone({ ...settings, userPresets }, [id], Date.now()) });
  },

  deleteStarter: (id: string) => {
    const { settings } = read();
    const userStarters = settings.userStarters.filter((starter) => starter.id !== id);
    write({ settings: tombstone({ ...settings, userStarters }, [id], Date.now()) });
  },

  /** Makes a note repeat by the rule, or no longer repeat without one. */
  setSchedule: (noteId: string, rule: ScheduleRule | null) => {
    const { data, settings } = read();
    const change = applySchedule(data, settings, noteId, rule, todayKey(), Date.now());
    if (!change) return;
    const { schedules, gone } = change;
    write({
      data: change.data,
      settings: tombstone({ ...settings, schedules }, gone, Date.now()),
    });
  },

  stopSchedule: (id: string) => {
    const { settings } = read();
    const schedules = settings.schedules.filter((schedule) => schedule.id !== id);
    write({ settings: tombstone({ ...settings, schedules }, [id], Date.now()) });
  },

  /** Puts the copies of repeating notes that are due on the day at its top. */
  makeScheduledCopies: (dayKey: DayKey) => {
    const { data, settings } = read();
    write({ data: addScheduledCopies(data, settings, dayKey, Date.now()) });
  },

  /** Puts copies that were due in the past week on their days, if nobody opened the application then. */
  makeMissedCopies: (today: DayKey) => {
    const { data, settings } = read();
    write({ data: addMissedCopies(data, settings, today, Date.now()) });
  },

  /** Brings open items of past days to Today, and returns the note that received them. */
  addLooseEnds: (chosen: readonly LooseEnd[]): string => {
    const { data, settings } = read();
    const today = todayKey();
    const added = addLooseEnds(data, chosen, today, Date.now());
    write({ data: added.data, settings: withHandled(settings, chosen, added.data, today) });
    return added.blockId;
  },

  /** Dismisses an open item of a past day: it is no longer offered, and its reminders stop. */
  letGoOfLooseEnd: (looseEnd: LooseEnd) => {
    const { data, settings } = read();
    write({ settings: withHandled(settings, [looseEnd], data, todayKey()) });
  },
});
