import { StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { useRuns } from '@/backdrops/moving/runs';
import { PLACES } from '@/model/game/places';
import { inked, Shapes } from '../art/Shapes';
import { MAP_H } from './Land';

const FIRST = PLACES.find(({ id }) => id === 'forest') ?? PLACES[0];

/** Points somebody new to where the first twigs grow. */
export function ThisWay({ width }: { width: number }) {
  const runs = useRuns();
  return (
    <Animated.View
      style={[
        styles.arrow,
        { left: FIRST.x * width - 16, top: FIRST.y * MAP_H - 70 },
        runs && styles.moving,
      ]}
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

const styles = StyleSheet.create({
  arrow: { position: 'absolute', pointerEvents: 'none' },
  moving: {
    animationName: POINT,
    animationDuration: 450,
    animationTimingFunction: 'ease-in-out',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
});
