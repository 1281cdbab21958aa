import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Millis } from '@/model/records';
import { HOP_KEYS, HOP_START } from './hopCurve';
import { type HoppingProps, useHopHeight } from './hoppingProps';
import { POP } from './motionCurves';
import { writing } from './writing';

/** All elements that hop, and how high. */
const hopping = new Map<HTMLElement, number>();

/** Animated by the browser itself, as a script would have to run in every frame. */
export function Hopping({ height, style, children }: HoppingProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  const top = useHopHeight(height);
  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    hopping.set(element, top);
    const leave = writing.subscribe(({ writes }) => {
      element.style.willChange = writes ? 'auto' : 'transform';
    });
    return () => {
      leave();
      hopping.delete(element);
    };
  }, [top]);
  return (
    <View ref={view} style={[style, LIFTED]}>
      {children}
    </View>
  );
}

/**
 * Gives it a layer of its own in advance. Otherwise the browser redraws the window when a hop starts and
 * ends.
 */
const LIFTED = { willChange: 'transform' } as const;

const easing = `cubic-bezier(${POP.bezier})`;

const hopKeyframes = (top: number): Keyframe[] =>
  HOP_KEYS.map(([phase, offset]) => ({
    offset: (phase - HOP_START) / (1 - HOP_START),
    transform: `translateY(${offset * top}px)`,
    easing,
  }));

let hops: readonly Animation[] = [];

export function hop(duration: Millis): void {
  // Check all elements before animating any, or the browser recomputes its styles for each.
  const seen = [...hopping].filter(([element]) => isInFront(element));
  hops = seen.map(([element, top]) => element.animate(hopKeyframes(top), duration));
}

/** Excludes the titles of other tabs, which are mounted behind the current one. */
const isInFront = (element: HTMLElement) =>
  element.checkVisibility() && !element.closest('[inert]');

export function land(): void {
  for (const each of hops) each.cancel();
  hops = [];
}
