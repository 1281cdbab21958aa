import { StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { useRuns } from '@/backdrops/moving/runs';
import { inked, Shapes } from './Shapes';

type ThisWayProps = {
  /** The point below the arrow's tip, in the parent view. */
  left: number;
  top: number;
};

/** An arrow that shows new players what to tap. */
export function ThisWay({ left, top }: ThisWayProps) {
  const runs = useRuns();
  return (
    <Animated.View
      style={[styles.arrow, { left: left - 16, top: top - 38 }, runs && animations.pointing]}
    >
      <Svg width={32} height={38}>
        <Shapes of={ARROW} />
      </Svg>
    </Animated.View>
  );
}

const ARROW = [inked('M11 2H21V18H30L16 35L2 18H11Z', '#FFC23D')];

const POINT = css.keyframes({
  from: { transform: [{ translateY: -5 }] },
  to: { transform: [{ translateY: 4 }] },
});

const animations = css.create({
  pointing: {
    animationName: POINT,
    animationDuration: 450,
    animationTimingFunction: 'ease-in-out',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({ arrow: { position: 'absolute', pointerEvents: 'none' } });
