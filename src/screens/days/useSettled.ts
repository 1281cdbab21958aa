import { useState } from 'react';
import { useUI } from '@/state/useUI';

/**
 * Holds back changes of the value while the user writes: whatever comes or goes above the open note
 * would move it away from under the fingers.
 */
export function useSettled<T>(value: T): T {
  const [settled, settle] = useState(() => value);
  const waits = useUI((ui) => settled !== value && ui.editing !== null);
  if (settled !== value && !waits) settle(() => value);
  return waits ? settled : value;
}
