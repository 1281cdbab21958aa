import type { LayoutChangeEvent } from 'react-native';
import type { Drag } from './types';

/** The props with which a row reports its height: <Animated.View {...useHeightOf(id, drag)} /> */
export const useHeightOf = (id: string, { heights }: Drag) => ({
  onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    heights.modify((known) => {
      'worklet';
      known[id] = height;
      return known;
    }, false);
  },
});

/** Nothing to read on a phone: each row has reported its height. */
export function readHeights(_drag: Drag): void {
  'worklet';
}
