import { useEffect } from 'react';
import { useUI } from '@/state/useUI';
import { ModalWindow } from './ModalWindow';
import type { ModalWindowProps } from './modalWindowProps';

/** Lies above everything, but not above the application's lock: there it waits until that is open. */
export function ModalFrame(window: ModalWindowProps) {
  const isLocked = useUI((ui) => ui.appLocked);
  useEffect(() => useUI.getState().cover(), []);
  return isLocked ? null : <ModalWindow {...window} />;
}
