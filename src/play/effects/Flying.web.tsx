import { type ComponentRef, memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { browserKeyframes } from '@/ui/motion/browserKeyframes';
import type { Look } from '@/ui/motion/keyframes';
import type { FlyingProps } from './flyingProps';

/** Uses `element.animate`: a CSS animation would add a rule to the style sheet for each of a hundred pieces. */
export const Flying = memo(function Flying({
  keyframes,
  duration,
  delay = 0,
  replayKey = 0,
  style,
  children,
}: FlyingProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new key plays it again.
  useLayoutEffect(() => {
    if (duration === 0) return;
    const element = view.current as unknown as HTMLElement;
    // If the animation ends where it began, the browser needn't keep it afterwards.
    const fill = isHome(keyframes.at(-1)) ? 'backwards' : 'both';
    const flight = element.animate(browserKeyframes(keyframes), { duration, delay, fill });
    return () => flight.cancel();
  }, [keyframes, duration, delay, replayKey]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
});

const isHome = ({ opacity = 1, x = 0, y = 0 }: Partial<Look> = {}) =>
  opacity === 1 && Math.hypot(x, y) < 1;
