import { memo, type ReactNode } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import type { Film } from '@/ui/motion/film';

type FlyingProps = {
  /** From the upper left corner of the window. */
  film: Film;
  duration: Millis;
  delay?: Millis;
  style?: ViewStyle;
  children?: ReactNode;
};

/** A still picture that flies through the window once. Until then it is at the film's first picture. */
export const Flying = memo(function Flying({
  film,
  duration,
  delay = 0,
  style,
  children,
}: FlyingProps) {
  const flight = {
    animationName: film,
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  } as const;
  return <Animated.View style={[styles.corner, style, flight]}>{children}</Animated.View>;
});

const styles = StyleSheet.create({ corner: { position: 'absolute', left: 0, top: 0 } });
