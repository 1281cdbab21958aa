import { useState } from 'react';

/** Whether `on` has changed from false to true since the view mounted, to animate only that change. */
export function useTurnedOn(on: boolean): boolean {
  const [wasOff, setWasOff] = useState(!on);
  if (!on && !wasOff) setWasOff(true);
  return on && wasOff;
}
