import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';

const neverSubscribe = () => () => {};
const notesNow = () => useNotes.getState().data;

/**
 * All notes, but changes re-render the tab only while it is in front: typing elsewhere must not cost a render
 * of hidden tabs. When a tab comes to the front, its first render already has the latest notes.
 */
export const useTabData = (): NoteData =>
  useSyncExternalStore(useIsFocused() ? useNotes.subscribe : neverSubscribe, notesNow);
