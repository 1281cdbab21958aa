import { EMPTY_DATA } from '@/model/kinds';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';

export type NotesState = SavedState & {
  /** Whether the stored notes and settings have been loaded. */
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

/** The store, as the actions see it. */
export type NotesAccess = {
  read(): NotesState;
  /** Replaces these fields in one step. If none of them differs, subscribers aren't called. */
  write(change: Partial<NotesState>): void;
};
