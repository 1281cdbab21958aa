import { useEffect } from 'react';
import { useNotes } from '@/state/useNotes';
import { isExistingInstall, TIPS } from '@/voice/tips';

/** Spares whoever has notes already the introduction and the first tips. */
export function OnboardingGate() {
  const isExisting = useNotes(({ settings, data }) => isExistingInstall(settings, data));
  useEffect(() => {
    if (isExisting) useNotes.getState().updateSettings({ onboarded: true, tipsSeen: TIPS });
  }, [isExisting]);
  return null;
}
