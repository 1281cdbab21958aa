import type { GemId } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useEffects } from '../effects/effects';

/**
 * Saves a newly won gem, and celebrates it a moment later. Does nothing and returns false if the user has already won
 * it.
 */
export function winGem(gem: GemId, celebratedAfter: Millis): boolean {
  const { settings, updateSettings } = useNotes.getState();
  if (settings.gemsWon.includes(gem)) return false;
  updateSettings({ gemsWon: [...settings.gemsWon, gem] });
  // Not cancelled when the view unmounts: the user has won even if they scroll away.
  after(celebratedAfter, () => useEffects.setState({ gemCeremony: gem }));
  return true;
}
