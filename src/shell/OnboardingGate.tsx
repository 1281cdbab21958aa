import { useEffect } from 'react';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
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
  useEffect(() => {
    if (isDue) void INTRODUCTION.load().then((isLoaded) => isLoaded || goOnWithout());
  }, [isDue]);
  const file = INTRODUCTION.use(isDue);
  return isDue && file ? <file.Introduction /> : null;
}

/** While the introduction is due, nothing else can be used. So if it can't be loaded, it ends. */
function goOnWithout(): void {
  useNotes.getState().updateSettings({ onboarded: true });
  useUI.setState({ replayOnboarding: false });
  tellOf('introduced');
}
