import { useEffect, useState } from 'react';
import { hearOf } from '@/state/happenings';

/** Whether the browser is printing. Nobody scrolls on paper, so all of the screen in front has to be there. */
export function useIsPrinted(): boolean {
  const [isPrinted, setPrinted] = useState(false);
  useEffect(() => hearOf('printed', setPrinted), []);
  return isPrinted;
}
