import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Target } from '@/ui/Target';
import type { At } from './runnerAt';

type PasserProps = {
  label: string;
  /** The progress of the event, from 0 to 1. */
  time: SharedValue<number>;
  /** A worklet that returns the position at a progress, or null while the thing isn't visible. */
  at: (time: number) => At | null;
  onCatch: () => void;
  children: ReactNode;
};

/** Something that moves through the scene, for the user to catch. */
export function Passer({ label, time, at, onCatch, children }: PasserProps) {
  const moving = useAnimatedStyle(() => {
    const place = at(time.get());
    if (!place) {
      return {
        opacity: 0,
        transform: [{ translateX: 0 }, { translateY: HIDDEN_Y }, { rotate: '0deg' }],
      };
    }
    const { x, y, turn = 0, opacity = 1 } = place;
    return {
      opacity,
      transform: [{ translateX: x - MARGIN }, { translateY: y - MARGIN }, { rotate: `${turn}deg` }],
    };
  });
  return (
    <Animated.View style={[styles.passer, moving]}>
      <Target
        isUrgent
        aria-label={label}
        style={styles.target}
        onTap={() => {
          if (at(time.get())) onCatch();
        }}
      >
        {children}
      </Target>
    </Animated.View>
  );
}

/** Enlarges the touch target, because a finger is wider than a star. */
const MARGIN = 13;

/** Just above the scene: the browser scrolls to what gets the focus, and from further up the scene would be left behind. */
const HIDDEN_Y = -80;

const styles = StyleSheet.create({
  passer: { position: 'absolute', left: 0, top: 0 },
  target: { padding: MARGIN },
});
