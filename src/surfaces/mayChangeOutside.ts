import { hasOwnRow, type Settings } from '@/model/settings';
import type { NotesState } from '@/state/notesState';

type Saved = Pick<NotesState, 'data' | 'settings' | 'hydrated'>;

/**
 * Whether widgets and notices may have to change after this change of the store. Both then compare what they would
 * show with what they show, so there is no list of the settings that matter. Only settings with a database row of
 * their own are left out: games and sync change them all the time, and widgets and notices never show them.
 */
export function mayChangeOutside(now: Saved, before: Saved): boolean {
  if (now.data !== before.data || now.hydrated !== before.hydrated) return true;
  if (now.settings === before.settings) return false;
  const names = Object.keys(now.settings) as (keyof Settings)[];
  return names.some((name) => now.settings[name] !== before.settings[name] && !hasOwnRow(name));
}
