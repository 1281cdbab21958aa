import { useState } from 'react';
import { useUI } from '@/state/useUI';

/**
 * The value as it was when writing began. Whatever comes or goes above the open note would move it away
 * from under the fingers.
 */
export function useSettled<T>(value: T): T {
  const writing = useUI((ui) => ui.editing !== null);
  const [settled, settle] = useState(() => value);
  if (settled !== value && !writing) settle(() => value);
  return writing ? settled : value;
}
