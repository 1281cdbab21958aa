import type { NoteData } from './records';
import type { Settings } from './settings';

/** All that is saved: the notes and the settings. */
export type SavedState = { readonly data: NoteData; readonly settings: Settings };
