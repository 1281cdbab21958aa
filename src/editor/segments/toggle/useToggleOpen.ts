import { useState } from 'react';

/** The open toggles. All are closed again when the application restarts. */
const openToggles = new Set<string>();

/** Opens a toggle that isn't rendered yet. */
export const openToggle = (segId: string) => openToggles.add(segId);

/** Whether a toggle is open, and a callback that opens and closes it. */
export function useToggleOpen(segId: string): readonly [isOpen: boolean, flip: () => void] {
  const [isOpen, setOpen] = useState(() => openToggles.has(segId));
  const flip = () => {
    if (isOpen) openToggles.delete(segId);
    else openToggles.add(segId);
    setOpen(!isOpen);
  };
  return [isOpen, flip];
}
