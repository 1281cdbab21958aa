import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';

const hearNothing = () => () => {};
const notesNow = () => useNotes.getState().data;

/**
 * All notes, followed only while the screen is in front: typing elsewhere draws no hidden tab. It comes to
 * the front with the notes as they are, so that no row shows what was or moves from where it stood.
 */
export const useTabData = (): NoteData =>
  useSyncExternalStore(useIsFocused() ? useNotes.subscribe : hearNothing, notesNow);
