import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { leaveApplication } from '@/platform/back';
import { Onboarding } from '@/screens/welcome/Onboarding';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { snapOut } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** Shows the introduction over the application, to new users and to those who replay it. */
export function Introduction() {
  const isReplayed = useUI((ui) => ui.replayOnboarding);
  const initialBackup = useNotes(({ settings }) => isReplayed && settings.backupAuto);
  const reduced = useReducedMotion();
  const finish = (backupAuto: boolean) => {
    useNotes.getState().updateSettings({ onboarded: true, backupAuto });
    useUI.setState({ replayOnboarding: false });
    if (!isReplayed) tellOf('introduced');
  };
  return (
    <Animated.View
      // At the start it is rendered behind the splash screen, so it needs no animation.
      entering={isReplayed ? FadeIn.duration(220) : undefined}
      exiting={snapOut(reduced)}
      style={StyleSheet.absoluteFill}
    >
      <Dispensable onFault={() => finish(initialBackup)}>
        <Onboarding
          initialBackup={initialBackup}
          onDone={finish}
          onLeave={() => (isReplayed ? finish(initialBackup) : leaveApplication())}
        />
      </Dispensable>
    </Animated.View>
  );
}

type DispensableProps = { onFault: () => void; children: ReactNode };

/** An error boundary. If the introduction can't be rendered, it ends, so that the user can still write. */
class Dispensable extends Component<DispensableProps, { isBroken: boolean }> {
  override state = { isBroken: false };

  static getDerivedStateFromError = () => ({ isBroken: true });

  override componentDidCatch(): void {
    this.props.onFault();
  }

  override render(): ReactNode {
    return this.state.isBroken ? null : this.props.children;
  }
}
