// The lock of the whole application. `appLocked` of `useUI` is true while it is locked.

import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/** Locks the application when the notes are loaded, before any is rendered. Opens it when the setting is turned off. */
export function followAppLock(): () => void {
  // A widget or a notification may have loaded the notes before the first screen.
  if (useNotes.getState().hydrated) shutApp();
  return useNotes.subscribe((notes, before) => {
    if (!notes.settings.lockRuvo) openApp();
    else if (notes.hydrated && !before.hydrated) shutApp();
  });
}

export function shutApp(): void {
  const { appLocked } = useUI.getState();
  if (useNotes.getState().settings.lockRuvo && !appLocked) useUI.setState({ appLocked: true });
}

export function openApp(): void {
  if (useUI.getState().appLocked) useUI.setState({ appLocked: false });
}
