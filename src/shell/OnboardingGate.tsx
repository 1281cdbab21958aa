import { useEffect } from 'react';
import { useNotes } from '@/state/useNotes';
import { isExistingInstall, shouldOnboard, TIPS } from '@/voice/tips';

/**
 * Spares whoever has notes already the introduction and the first tips. Somebody new has no
 * introduction to see yet, and begins with the tips.
 */
export function OnboardingGate() {
  const isExisting = useNotes(({ settings, data }) => isExistingInstall(settings, data));
  const isNew = useNotes(({ settings, data }) => shouldOnboard(settings, data));
  useEffect(() => {
    const { updateSettings } = useNotes.getState();
    if (isExisting) updateSettings({ onboarded: true, tipsSeen: TIPS });
    if (isNew) updateSettings({ onboarded: true });
  }, [isExisting, isNew]);
  return null;
}
