import { memo, type ReactNode } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Film } from './film';
import { useRuns } from './useRuns';

type MovingProps = {
  film: Film;
  /** How long it takes from its first picture to its last. */
  seconds: number;
  /** How much of the film has already gone by at the start, from 0 to 1. */
  ahead?: number;
  /** Plays the film a single time, and stays at its last picture. */
  once?: boolean;
  style?: ViewStyle;
  children?: ReactNode;
};

/** A still picture that is moved from the upper left corner, again and again. */
export const Moving = memo(function Moving({
  film,
  seconds,
  ahead = 0,
  once = false,
  style,
  children,
}: MovingProps) {
  const playing = {
    animationName: film,
    animationDuration: 1000 * seconds,
    animationDelay: -1000 * seconds * ahead,
    animationTimingFunction: 'linear',
    animationIterationCount: once ? 1 : 'infinite',
    animationFillMode: 'both',
    animationPlayState: useRuns() ? 'running' : 'paused',
  } as const;
  return <Animated.View style={[styles.corner, style, playing]}>{children}</Animated.View>;
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0 },
});
