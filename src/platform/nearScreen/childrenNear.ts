import type { ComponentRef } from 'react';
import { Dimensions, type View } from 'react-native';

/** What phones know of a view since they have the browser's way of asking for it. */
type Box = { getBoundingClientRect(): { readonly top: number; readonly bottom: number } };

/** How far from the screen, as a part of its height. */
const REACH = 0.5;

/**
 * Which children of a view that stand under each other are on the screen or close to it: from the first
 * of them to behind the last. Where nobody can tell, it is all.
 */
export function childrenNear(view: ComponentRef<typeof View>): { from: number; to: number } {
  const { children } = view as unknown as { children?: ArrayLike<Box> };
  if (!children) return { from: 0, to: Number.POSITIVE_INFINITY };
  const screen = Dimensions.get('window').height;
  const first = (isThere: (box: { top: number; bottom: number }) => boolean) => {
    let [low, high] = [0, children.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      const child = children[middle];
      if (child && isThere(child.getBoundingClientRect())) high = middle;
      else low = middle + 1;
    }
    return low;
  };
  return {
    from: first(({ bottom }) => bottom > -REACH * screen),
    to: first(({ top }) => top > (1 + REACH) * screen),
  };
}
