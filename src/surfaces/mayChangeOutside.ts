import { hasOwnRow, type Settings } from '@/model/settings';
import type { NotesState } from '@/state/notesState';

type Saved = Pick<NotesState, 'data' | 'settings' | 'hydrated'>;

/**
 * Whether widgets and notices may have to show something else after this change. Both then compare what they would show
 * with what is shown, so that nobody has to list the settings that matter. Only settings with a row of their
 * own are left out: games and sync change them all the time, and none is ever shown outside the application.
 */
export function mayChangeOutside(now: Saved, before: Saved): boolean {
  if (now.data !== before.data || now.hydrated !== before.hydrated) return true;
  if (now.settings === before.settings) return false;
  const names = Object.keys(now.settings) as (keyof Settings)[];
  return names.some((name) => now.settings[name] !== before.settings[name] && !hasOwnRow(name));
}
