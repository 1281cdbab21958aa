import { useState } from 'react';

/** Whether something is true that was not always so since it came on screen: it has just happened. */
export function useTurnedOn(on: boolean): boolean {
  const [wasOff, setWasOff] = useState(!on);
  if (!on && !wasOff) setWasOff(true);
  return on && wasOff;
}
