import { useEffect } from 'react';
import { useNotes } from '@/state/useNotes';
import { isExistingInstall, TIPS } from '@/voice/tips';
import { useIntroducing } from './isIntroducing';
import { INTRODUCTION } from './later/introductionFile';

/** Shows the introduction to new users. Users who already have notes skip it, and the first tips. */
export function OnboardingGate() {
  const isExisting = useNotes(({ settings, data }) => isExistingInstall(settings, data));
  useEffect(() => {
    if (isExisting) useNotes.getState().updateSettings({ onboarded: true, tipsSeen: TIPS });
  }, [isExisting]);

  const isDue = useIntroducing();
  const file = INTRODUCTION.use(isDue);
  return isDue && file ? <file.Introduction /> : null;
}
