import { StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { cssKeyframes, makeKeyframes } from '@/ui/motion/keyframes';
import { useMayMove } from '@/ui/motion/useMayMove';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTurn } from '@/ui/timing/useTurn';
import { appearing } from './ceremonyAnimations';

const REACH = 280;
const RAYS = 18;
/** The rays are drawn at half their size and then enlarged, because light needs no sharp edges. */
const DRAWN = 0.5;

/** Rays of light that turn slowly behind a gem. */
export function Rays({ color, opensAt }: { color: string; opensAt: Millis }) {
  const reduced = useReducedMotion();
  const turns = useMayMove();
  const isLit = useTurn(true);
  if (!isLit) return null;
  return (
    <Animated.View style={[styles.middle, !reduced && appearing(opensAt)]} aria-hidden>
      <Animated.View style={[styles.wheel, turns && animations.turning]}>
        <Svg width={2 * REACH * DRAWN} height={2 * REACH * DRAWN} viewBox="-280 -280 560 560">
          <Path d={WHEEL} fill={color} fillOpacity={0.16} />
        </Svg>
      </Animated.View>
    </Animated.View>
  );
}

const at = (degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(REACH * Math.cos(angle)).toFixed(1)} ${(REACH * Math.sin(angle)).toFixed(1)}`;
};
const WHEEL = Array.from(
  { length: RAYS },
  (_, ray) => `M0 0L${at((360 / RAYS) * ray)}L${at((360 / RAYS) * ray + 5)}Z`,
).join('');

const animations = css.create({
  turning: {
    // The turn from one ray to the next, repeated, looks like a full turn.
    animationName: cssKeyframes(
      makeKeyframes(1, (progress) => ({ scale: 1 / DRAWN, degrees: (360 / RAYS) * progress })),
    ),
    animationDuration: 12_000 / RAYS,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    left: '50%',
    top: '50%',
    marginLeft: -REACH,
    marginTop: -REACH - 140,
    width: 2 * REACH,
    height: 2 * REACH,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  wheel: { transform: [{ scale: 1 / DRAWN }] },
});
