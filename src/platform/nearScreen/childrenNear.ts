import type { ComponentRef } from 'react';
import { Dimensions, type View } from 'react-native';

/** React Native's views have this method of the browser, too. */
type Box = { getBoundingClientRect(): { readonly top: number; readonly bottom: number } };

/** The distance that still counts as near, as a part of the screen's height. */
const REACH = 0.5;

/**
 * The children of a column that are on the screen or near it, as indices: `from` the first, up to but without
 * `to`. All of them if that can't be measured.
 */
export function childrenNear(view: ComponentRef<typeof View>): { from: number; to: number } {
  const { children } = view as unknown as { children?: ArrayLike<Box> };
  if (!children) return { from: 0, to: Number.POSITIVE_INFINITY };
  const screen = Dimensions.get('window').height;
  const first = (isThere: (box: { top: number; bottom: number }) => boolean) => {
    let low = 0;
    let high = children.length;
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
