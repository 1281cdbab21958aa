import { type ComponentRef, memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Film } from '@/ui/motion/film';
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
    const fill = isHome(film['100%']) ? 'backwards' : 'both';
    const flight = element.animate(keyframesOf(film), { duration, delay, fill });
    return () => flight.cancel();
  }, [film, duration, delay, turn]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
});

function isHome({ opacity, transform }: Film['100%']): boolean {
  const { translateX, translateY } = Object.assign({}, ...transform);
  return opacity === 1 && Math.hypot(translateX, translateY) < 1;
}

const known = new WeakMap<Film, Keyframe[]>();

function keyframesOf(film: Film): Keyframe[] {
  const made = known.get(film) ?? Object.entries(film).map(keyframeOf).sort(byPlace);
  known.set(film, made);
  return made;
}

function keyframeOf([place, { opacity, transform }]: [string, Film['0%']]) {
  const { translateX, translateY, scale, rotate } = Object.assign({}, ...transform);
  return {
    offset: Number.parseFloat(place) / 100,
    opacity,
    transform: `translate(${translateX}px, ${translateY}px) scale(${scale}) rotate(${rotate})`,
  };
}

const byPlace = (a: Keyframe, b: Keyframe) => (a.offset ?? 0) - (b.offset ?? 0);
