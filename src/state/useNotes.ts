import { create } from 'zustand';
import { applyPatch } from '@/model/applyPatch';
import { withRisingTimes } from '@/model/exchange/risingTimes';
import { keepBases } from '@/sharing/shareBases';
import { dayActions } from './dayActions';
import { editingActions } from './editingActions';
import { freezeChange } from './freezeChange';
import { noteActions } from './noteActions';
import { type NotesAccess, type NotesState, START_STATE } from './notesState';
import { pageActions } from './pageActions';
import { reuseActions } from './reuseActions';
import { settingsActions } from './settingsActions';

const makeActions = (access: NotesAccess) => ({
  ...noteActions(access),
  ...editingActions(access),
  ...dayActions(access),
  ...pageActions(access),
  ...reuseActions(access),
  ...settingsActions(access),
});

export type NotesStore = NotesState & ReturnType<typeof makeActions>;

/** Makes a store. The application has one; tests make one for each device. */
export function createNotes() {
  const notes = create<NotesStore>()((set, get) => ({
    ...START_STATE,
    ...makeActions({
      read: get,
      write: (change) =>
        set((state) => {
          const next = applyPatch(state, change);
          return next === state ? state : applyPatch(next, withRisingTimes(state, next));
        }),
    }),
  }));
  // In a subscription, not in the actions, so that it covers every change: by the user, by sync, by a widget.
  notes.subscribe((state, before) => {
    if (before.hydrated) state.updateSettings({ shareBases: keepBases(before, state) });
  });
  return notes;
}

/**
 * The user's notes and settings. Views read them through a selector that picks only what they show,
 * and change them through the actions; jobs read `getState()`.
 *
 *     const block = useNotes((notes) => own(notes.data.blocks, id));
 *     useNotes.getState().setTitle(id, 'Groceries');
 */
export const useNotes = createNotes();

if (process.env.NODE_ENV !== 'production') {
  freezeChange(START_STATE);
  useNotes.subscribe(freezeChange);
}
