import { useSyncExternalStore } from 'react';
import { currentAppState, onAppState } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { usePageUnlocks } from '../pageLock/usePageUnlocks';

/** What lies over the whole application: its lock, or just a cover for who looks at it from outside. */
export function useAppCover(): 'lock' | 'cover' | null {
  const isLocked = useUI((ui) => ui.appLocked);
  const hasLock = useNotes(({ settings }) => settings.lockRuvo);
  const isAway = useSyncExternalStore(onAppState, currentAppState) !== 'active';
  // The phone's own question lies over it, and needs no cover under it.
  const isAsked = usePageUnlocks((unlocks) => unlocks.asking);
  if (isLocked) return 'lock';
  return hasLock && isAway && !isAsked ? 'cover' : null;
}
