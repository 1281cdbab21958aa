import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { steps } from 'react-native-reanimated';
import { styleOf } from '@/ui/motion/motion';
import type { Film } from './film';
import { type MovingProps, timing } from './movingProps';
import { useRuns } from './runs';

/** A still picture that is moved from the upper left corner, again and again. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { film, seconds, beat, style, children } = props;
  const { delay, moves } = timing(props);
  const isOnce = beat !== undefined;
  const animationName = useMemo(() => keyframes(film, (beat ?? 0) % 2 === 1), [film, beat]);
  const playing = {
    animationName,
    animationDuration: 1000 * seconds,
    animationDelay: delay,
    animationTimingFunction: moves ? steps(moves) : 'linear',
    animationIterationCount: isOnce ? 1 : 'infinite',
    animationFillMode: 'both',
    animationPlayState: useRuns() ? 'running' : 'paused',
  } as const;
  return <Animated.View style={[styles.corner, style, playing]}>{children}</Animated.View>;
});

/** The same pictures wouldn't start again: every other time the last one shows a little longer. */
function keyframes(film: Film, again: boolean) {
  const pictures = film.map((look, at) => {
    const { opacity, transform } = styleOf({ opacity: 1, ...look });
    const picture = look.opacity === undefined ? { transform } : { opacity, transform };
    return [`${(100 * at) / (film.length - 1)}%`, picture] as const;
  });
  const last = pictures.at(-1);
  if (again && last) pictures.push(['99.99%', last[1]]);
  return Object.fromEntries(pictures);
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0 },
});
