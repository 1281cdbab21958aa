import { useEffect } from 'react';
import { useUI } from '@/state/useUI';
import { TapCover } from '../TapCover';
import { ModalWindow } from './ModalWindow';
import type { ModalWindowProps } from './modalWindowProps';

/** A modal window above everything. While the application is locked, it is hidden. */
export function ModalFrame({ children, ...window }: ModalWindowProps) {
  const isLocked = useUI((ui) => ui.appLocked);
  useEffect(() => useUI.getState().cover(), []);
  if (isLocked) return null;
  return (
    <ModalWindow {...window}>
      {children}
      <TapCover />
    </ModalWindow>
  );
}
