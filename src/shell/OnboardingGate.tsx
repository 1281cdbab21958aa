import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { leaveApplication } from '@/platform/back';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { snapOut } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { isExistingInstall, TIPS } from '@/voice/tips';
import { useIntroducing } from './introduction';
import { ONBOARDING } from './later/onboarding';

/** Shows the introduction to somebody new. Whoever has notes already is spared it, and the first tips. */
export function OnboardingGate() {
  const isExisting = useNotes(({ settings, data }) => isExistingInstall(settings, data));
  useEffect(() => {
    if (isExisting) useNotes.getState().updateSettings({ onboarded: true, tipsSeen: TIPS });
  }, [isExisting]);

  const isDue = useIntroducing();
  const file = ONBOARDING.use(isDue);
  return isDue && file ? <Introduction Onboarding={file.Onboarding} /> : null;
}

type File = typeof import('@/screens/welcome/Onboarding');

function Introduction({ Onboarding }: Pick<File, 'Onboarding'>) {
  const isReplayed = useUI((ui) => ui.replayOnboarding);
  const initialBackup = useNotes(({ settings }) => isReplayed && settings.backupAuto);
  const finish = (backupAuto: boolean) => {
    useNotes.getState().updateSettings({ onboarded: true, backupAuto });
    useUI.setState({ replayOnboarding: false });
    if (!isReplayed) tellOf('introduced');
  };
  const leave = () => (isReplayed ? finish(initialBackup) : leaveApplication());
  const reduced = useReducedMotion();
  return (
    <Animated.View
      // At the start it is there before the splash screen goes.
      entering={isReplayed ? FadeIn.duration(220) : undefined}
      exiting={snapOut(reduced)}
      style={styles.over}
    >
      <Onboarding initialBackup={initialBackup} onDone={finish} onLeave={leave} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ over: { ...StyleSheet.absoluteFill, zIndex: 10 } });
