import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/** All notes, followed only while the screen is in front: typing elsewhere draws no hidden tab. */
export function useTabData(): NoteData {
  const [data, setData] = useState(() => useNotes.getState().data);

  useFocusEffect(
    useCallback(() => {
      setData(useNotes.getState().data);
      return useNotes.subscribe((notes) => setData(notes.data));
    }, []),
  );

  return data;
}
