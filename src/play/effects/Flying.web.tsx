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
    // What is still seen at the end stands in its place by then, and the browser can forget the rest.
    const fill = film['100%'].opacity === 1 ? 'backwards' : 'both';
    const flight = element.animate(keyframesOf(film), { duration, delay, fill });
    return () => flight.cancel();
  }, [film, duration, delay, turn]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
});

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
