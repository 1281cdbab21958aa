import { StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useRuns } from '@/backdrops/moving/runs';
import { Bouncy } from '@/ui/motion/Bouncy';

type WeakSpotProps = { x: number; y: number; onPress: () => void };

const SIZE = 26;

/** The glowing spot that the user must hit to crack the rock. */
export const WeakSpot = ({ x, y, onPress }: WeakSpotProps) => (
  <Bouncy
    role="button"
    aria-label="Weak spot. Hit it here"
    hitSlop={8}
    style={[styles.spot, { left: x - SIZE / 2, top: y - SIZE / 2 }]}
    onPress={onPress}
  >
    <Animated.View key={`${x} ${y}`} style={[styles.glow, useRuns() && animations.pulsing]} />
  </Bouncy>
);

const PULSE = css.keyframes({
  from: { opacity: 0.65, transform: [{ scale: 0.8 }] },
  to: { opacity: 1, transform: [{ scale: 1.15 }] },
});

const animations = css.create({
  pulsing: {
    animationName: PULSE,
    animationDuration: 650,
    animationTimingFunction: 'ease-in-out',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({
  spot: { position: 'absolute', width: SIZE, height: SIZE },
  glow: {
    flex: 1,
    borderWidth: 2,
    borderRadius: SIZE / 2,
    borderColor: '#FFFFFF',
    backgroundColor: '#FDE68A',
    boxShadow: '0 0 8px rgba(245,194,107,0.9)',
  },
});
