import { useState } from 'react';

/** Which toggles stand open. All are closed again when the application starts. */
const openToggles = new Set<string>();

/** Lets a toggle that wasn't drawn yet stand open. */
export const openToggle = (segId: string) => openToggles.add(segId);

/** Whether a toggle stands open, and what opens and closes it. */
export function useToggleOpen(segId: string): readonly [isOpen: boolean, flip: () => void] {
  const [isOpen, setOpen] = useState(() => openToggles.has(segId));
  const flip = () => {
    if (isOpen) openToggles.delete(segId);
    else openToggles.add(segId);
    setOpen(!isOpen);
  };
  return [isOpen, flip];
}
