import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Millis } from '@/model/records';
import { HOP_KEYS, HOP_START } from './hopCurve';
import { type HoppingProps, useHopHeight } from './hoppingProps';
import { POP } from './motionCurves';
import { writing } from './writing';

/** Everything that hops, and how high. */
const hopping = new Map<HTMLElement, number>();

/** Moved by the browser itself: a script that did it would be woken for every frame. */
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

/** A layer of its own from the start: else the whole window is put together anew when a hop begins and ends. */
const LIFTED = { willChange: 'transform' } as const;

const easing = `cubic-bezier(${POP.bezier})`;

const hopOf = (top: number): Keyframe[] =>
  HOP_KEYS.map(([phase, offset]) => ({
    offset: (phase - HOP_START) / (1 - HOP_START),
    transform: `translateY(${offset * top}px)`,
    easing,
  }));

let hops: readonly Animation[] = [];

export function hop(duration: Millis): void {
  // Asked for all before any begins, or the browser works out its styles for each.
  const seen = [...hopping].filter(([element]) => isInFront(element));
  hops = seen.map(([element, top]) => element.animate(hopOf(top), duration));
}

/** The titles of the other tabs stand ready behind it. */
const isInFront = (element: HTMLElement) =>
  element.checkVisibility() && !element.closest('[inert]');

export function land(): void {
  for (const each of hops) each.cancel();
  hops = [];
}
