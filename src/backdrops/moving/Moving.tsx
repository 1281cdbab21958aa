import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { steps } from 'react-native-reanimated';
import { cssKeyframes } from '@/ui/motion/keyframes';
import { type MovingProps, timing } from './movingProps';
import { useRuns } from './runs';

/** Plays an animation of still children in a loop, or once for each beat, from the upper left corner. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { keyframes, seconds, beat, style, children } = props;
  const { delay, frames } = timing(props);
  const isOnce = beat !== undefined;
  const animationName = useMemo(
    () => cssKeyframes(keyframes, (beat ?? 0) % 2 === 1),
    [keyframes, beat],
  );
  const playing = {
    animationName,
    animationDuration: 1000 * seconds,
    animationDelay: delay,
    animationTimingFunction: frames ? steps(frames) : 'linear',
    animationIterationCount: isOnce ? 1 : 'infinite',
    animationFillMode: 'both',
    animationPlayState: useRuns() ? 'running' : 'paused',
  } as const;
  return <Animated.View style={[styles.corner, style, playing]}>{children}</Animated.View>;
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0 },
});
