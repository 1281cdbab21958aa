// The lock of the whole application. `appLocked` of `useUI` tells whether it is shut.

import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/** Shuts it as soon as the notes are there, so that no frame shows them. Turned off, it opens at once. */
export function followAppLock(): () => void {
  // A widget or a notification may have needed them long before the first screen.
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
