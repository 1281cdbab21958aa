import type { GemId } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useEffects } from '../effects/effects';

/**
 * Keeps a gem that was just found, and celebrates it a moment later. False when it was won before: then
 * nothing happens.
 */
export function winGem(gem: GemId, celebratedAfter: Millis): boolean {
  const { settings, updateSettings } = useNotes.getState();
  if (settings.gemsWon.includes(gem)) return false;
  updateSettings({ gemsWon: [...settings.gemsWon, gem] });
  // Not stopped with the view that found it: whoever scrolls on has won all the same.
  after(celebratedAfter, () => useEffects.setState({ gemCeremony: gem }));
  return true;
}
