import { type ComponentRef, memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Look } from '@/ui/motion/film';
import { framesOf } from '@/ui/motion/framesOf';
import type { FlyingProps } from './flyingProps';

/** Moved by the browser itself, and without a rule in its style sheet for each of a hundred pieces. */
export const Flying = memo(function Flying({
  film,
  duration,
  delay = 0,
  turn = 0,
  style,
  children,
}: FlyingProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each turn plays it again.
  useLayoutEffect(() => {
    if (duration === 0) return;
    const element = view.current as unknown as HTMLElement;
    // The browser can forget a flight that ends where it began.
    const fill = isHome(film.at(-1)) ? 'backwards' : 'both';
    const flight = element.animate(framesOf(film), { duration, delay, fill });
    return () => flight.cancel();
  }, [film, duration, delay, turn]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
});

const isHome = ({ opacity = 1, x = 0, y = 0 }: Partial<Look> = {}) =>
  opacity === 1 && Math.hypot(x, y) < 1;
