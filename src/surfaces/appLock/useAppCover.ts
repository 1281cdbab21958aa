import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useAppState } from '@/ui/timing/useAppState';
import { usePageUnlocks } from '../pageLock/usePageUnlocks';

/** What covers the whole application: its lock, or just a cover that hides it in the list of recent applications. */
export function useAppCover(): 'lock' | 'cover' | null {
  const isLocked = useUI((ui) => ui.appLocked);
  const hasLock = useNotes(({ settings }) => settings.lockRuvo);
  const isAway = useAppState() !== 'active';
  // While the phone asks for its owner, the application isn't active either, but needs no cover.
  const isAsked = usePageUnlocks((unlocks) => unlocks.asking);
  if (isLocked) return 'lock';
  return hasLock && isAway && !isAsked ? 'cover' : null;
}
