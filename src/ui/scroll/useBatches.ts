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

/** What the screen shows has been drawn by then. */
const BELOW_MS: Millis = 300;

/**
 * A long list that grows while it is scrolled: the caller shows its first `limit` items and hands
 * the rest to its scroll view.
 *
 *     const { limit, ...scroll } = useBatches(days.length, 30, 20);
 *     <ScrollView {...scroll}>{days.slice(0, limit).map(…)}</ScrollView>
 *
 * Another value of `list`, such as another order, begins again with the first items. A list that is drawn
 * before anybody sees it stays with those until it is `on`.
 */
export function useBatches(total: number, first: number, step: number, on = true, list = '') {
  const [shown, setShown] = useState({ list, limit: first });
  const limit = shown.list === list ? shown.limit : first;
  const window = useWindowDimensions();

  // What asks for more may have begun when there was less: it would shorten the list under a fast hand.
  const latest = useRef(() => {});
  useLayoutEffect(() => {
    latest.current = () => {
      // Drawn between the frames of the scroll that asked for more.
      if (on && limit < total) startTransition(() => setShown({ list, limit: limit + step }));
    };
  }, [on, limit, total, list, step]);
  const grow = () => latest.current();

  // A short first batch can't be scrolled, so it fills the screen by itself, and soon the one below it,
  // before anybody scrolls there. A hidden batch has no height.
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
