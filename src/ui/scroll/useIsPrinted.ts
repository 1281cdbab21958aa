import { useEffect, useState } from 'react';
import { hearOf } from '@/state/happenings';

/** Whether the browser is printing. Then the current screen must render completely, not only what is visible. */
export function useIsPrinted(): boolean {
  const [isPrinted, setPrinted] = useState(false);
  useEffect(() => hearOf('printed', setPrinted), []);
  return isPrinted;
}
