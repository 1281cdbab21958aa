import { memo, useMemo } from 'react';
import Animated from 'react-native-reanimated';
import { cssKeyframes } from '@/ui/motion/keyframes';
import type { FlyingProps } from './flyingProps';

/** Plays an animation once. Before it the children are at the first keyframe, and after it at the last. */
export const Flying = memo(function Flying({
  keyframes,
  duration,
  delay = 0,
  replayKey = 0,
  style,
  children,
}: FlyingProps) {
  const animationName = useMemo(
    () => cssKeyframes(keyframes, replayKey % 2 === 1),
    [keyframes, replayKey],
  );
  const flight = {
    animationName,
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  } as const;
  return <Animated.View style={[style, flight]}>{children}</Animated.View>;
});
