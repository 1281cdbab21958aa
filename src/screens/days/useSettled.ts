import { useState } from 'react';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/**
 * Holds back changes of the value while the user writes: whatever comes or goes above the open note
 * would move it away from under the fingers. With `evenAboveEmpty`, a note without content holds back nothing: the
 * application often opens with one, and the user may leave again without closing it.
 */
export function useSettled<T>(value: T, evenAboveEmpty = false): T {
  const [settled, settle] = useState(() => value);
  const openId = useUI((ui) => (settled === value ? undefined : ui.editing?.blockId));
  const isFree = useNotes(({ data }) => {
    const note = evenAboveEmpty && openId !== undefined && own(data.blocks, openId);
    return note && blockIsEmpty(note);
  });
  const waits = openId !== undefined && !isFree;
  if (settled !== value && !waits) settle(() => value);
  return waits ? settled : value;
}
