import { useState } from 'react';

/** Which toggles stand open. All are closed again when the application starts. */
const openToggles = new Set<string>();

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
