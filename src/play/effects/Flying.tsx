import { memo, useMemo } from 'react';
import Animated from 'react-native-reanimated';
import { keyframesOf } from '@/ui/motion/film';
import type { FlyingProps } from './flyingProps';

/** A still picture that is moved once. Until then it is at the film's first picture, and then at its last. */
export const Flying = memo(function Flying({
  film,
  duration,
  delay = 0,
  turn = 0,
  style,
  children,
}: FlyingProps) {
  const pictures = useMemo(() => keyframesOf(film, turn % 2 === 1), [film, turn]);
  const flight = {
    animationName: pictures,
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  } as const;
  return <Animated.View style={[style, flight]}>{children}</Animated.View>;
});
