import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/**
 * All notes, followed only while the screen is in front: typing elsewhere draws no hidden tab. It comes to
 * the front with the notes as they are, so that no row shows what was or moves from where it stood.
 */
export function useTabData(): NoteData {
  const isInFront = useIsFocused();
  const [kept, keep] = useState(() => useNotes.getState().data);
  const data = useNotes((notes) => (isInFront ? notes.data : kept));
  if (data !== kept) keep(data);
  return data;
}
