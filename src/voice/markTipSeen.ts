import { useNotes } from '@/state/useNotes';

/** A tip that was read, or whose gesture was found without it, isn't shown again. */
export function markTipSeen(tipId: string): void {
  const { settings, updateSettings } = useNotes.getState();
  if (!settings.tipsSeen.includes(tipId)) {
    updateSettings({ tipsSeen: [...settings.tipsSeen, tipId] });
  }
}
