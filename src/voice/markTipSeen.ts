import { useNotes } from '@/state/useNotes';
import { type Tip, withTipSeen } from './tips';

/** A tip that was read, or whose gesture was found without it, isn't shown again. */
export function markTipSeen(tip: Tip): void {
  const { settings, updateSettings } = useNotes.getState();
  const tipsSeen = withTipSeen(settings.tipsSeen, tip);
  if (tipsSeen !== settings.tipsSeen) updateSettings({ tipsSeen });
}
