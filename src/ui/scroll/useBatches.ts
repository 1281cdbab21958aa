import { useNavigation } from 'expo-router';
import {
  startTransition,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  useWindowDimensions,
} from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useIsPrinted } from './useIsPrinted';

/** Late enough for the first screen to be drawn. */
const BELOW_MS: Millis = 300;

/**
 * Renders a long list in batches while the user scrolls: the caller shows the first `limit` items and passes
 * the other props to its scroll view.
 *
 *     const { limit, ...scroll } = useBatches(days.length, 30, 20);
 *     <ScrollView {...scroll}>{days.slice(0, limit).map(…)}</ScrollView>
 *
 * When `list` changes, such as to another order, it starts again with the first batch. While `on` is false,
 * for a screen that renders before it is shown, the list doesn't grow.
 */
export function useBatches(total: number, first: number, step: number, on = true, list = '') {
  const [shown, setShown] = useState({ list, limit: first });
  const limit = shown.list === list ? shown.limit : first;
  const window = useWindowDimensions();

  // An event handler may be from an earlier render. With its old `limit` it would shorten the list.
  const latest = useRef(() => {});
  useLayoutEffect(() => {
    latest.current = () => {
      // A transition, so that rendering more items doesn't block scrolling.
      if (on && limit < total) startTransition(() => setShown({ list, limit: limit + step }));
    };
  }, [on, limit, total, list, step]);
  const grow = () => latest.current();

  // A first batch that is shorter than the screen can't be scrolled, so add more until it fills the screen. Soon
  // after, fill another screen below, before the user scrolls there. A hidden list has no height.
  const drawn = useRef(0);
  const fill = () => {
    if (drawn.current === 0) return;
    if (drawn.current < window.height) grow();
    else if (drawn.current < 2 * window.height) after(BELOW_MS, grow);
  };
  const onSeen = useEffectEvent(fill);
  useEffect(() => {
    if (on) onSeen();
  }, [on]);

  const navigation = useNavigation();
  const isPrinted = useIsPrinted() && navigation.isFocused();
  return {
    limit: isPrinted ? total : limit,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
      if (contentOffset.y + 2 * layoutMeasurement.height > contentSize.height) grow();
    },
    onContentSizeChange: (_width: number, height: number) => {
      drawn.current = height;
      fill();
    },
    scrollEventThrottle: 200,
  };
}
