import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useRuns } from '@/backdrops/moving/runs';
import { popIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { Target } from '@/ui/Target';

type GlintProps = {
  /** The position of its middle on the rock. */
  x: number;
  y: number;
  colour: string;
  /** Increases with each move, to play the animation again. */
  turn: number;
  /** While the rock is forming again. */
  isGone: boolean;
  onHit: () => void;
};

/** A glint of ore to hit before it moves. The touch target stays when it moves or is gone, so it keeps the focus. */
export function Glint({ x, y, colour, turn, isGone, onHit }: GlintProps) {
  const reduced = useReducedMotion();
  const runs = useRuns();
  return (
    <Target
      isUrgent
      aria-label={isGone ? 'No glint yet' : 'Glint of ore. Hit it'}
      style={[styles.target, { left: x - REACH / 2, top: y - REACH / 2 }]}
      onTap={onHit}
    >
      {!isGone && (
        <Animated.View key={turn} style={popIn(reduced)}>
          <Animated.View style={[styles.dot, { backgroundColor: colour }, runs && PULSING]}>
            <View style={styles.spark} />
          </Animated.View>
        </Animated.View>
      )}
    </Target>
  );
}

/** The size of the touch target, as a finger is wider than the glint. */
const REACH = 46;
const SIZE = 24;

const PULSE = css.keyframes({
  from: { transform: [{ scale: 1 }] },
  to: { transform: [{ scale: 0.75 }] },
});

const PULSING = {
  animationName: PULSE,
  animationDuration: 300,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

const styles = StyleSheet.create({
  target: {
    position: 'absolute',
    width: REACH,
    height: REACH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 2,
    borderColor: '#FFFFFF',
    boxShadow: '0 0 10px 3px #FFF3B0',
  },
  spark: {
    width: 7,
    height: 7,
    margin: 3,
    borderRadius: 4,
    backgroundColor: '#FFFFFF',
  },
});
