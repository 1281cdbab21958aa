import { EMPTY_DATA } from '@/model/kinds';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';

export type NotesState = SavedState & {
  /** The stored notes and settings are in. */
  readonly hydrated: boolean;
  /** Why the stored notes can't be opened. */
  readonly openFailed: 'newer' | 'unavailable' | null;
  readonly saveFailed: boolean;
};

export const START_STATE: NotesState = {
  data: EMPTY_DATA,
  settings: DEFAULT_SETTINGS,
  hydrated: false,
  openFailed: null,
  saveFailed: false,
};

/** What the actions of one topic need of the store. */
export type NotesAccess = {
  read(): NotesState;
  /** Replaces these fields in one step. Nobody is told when each of them is what it was. */
  write(change: Partial<NotesState>): void;
};
