import { type ComponentRef, useRef, useState } from 'react';
import { type ScrollView, type ScrollViewProps, useWindowDimensions } from 'react-native';
import { after } from '@/platform/clock';
import { selectionAsync } from '@/ui/haptics';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** After this long without a scroll event, a swipe has ended: browsers don't report that. */
const REST_MS = 120;
/** How far from its resting place a page may be, as a part of its width. */
const AT_REST = 0.02;

/**
 * A pager: pages as wide as the window in a horizontal scroll view. Returns the index of the
 * visible page, and `turnTo`.
 */
export function usePager(first: number) {
  const { width } = useWindowDimensions();
  const reduced = useReducedMotion();
  const view = useRef<ComponentRef<typeof ScrollView>>(null);
  const cancelRest = useRef<() => void>(undefined);
  const [index, setIndex] = useState(first);
  /**
   * The window's width when a page was last scrolled into place. The first page needs no scrolling.
   */
  const placedAt = useRef(first === 0 ? width : 0);

  const show = (page: number, animated: boolean) =>
    view.current?.scrollTo({ x: page * width, animated });
  const rest = (x: number) => {
    const page = Math.round(x / width);
    // Between two pages the swipe goes on, however slowly.
    if (page === index || Math.abs(x / width - page) > AT_REST) return;
    void selectionAsync();
    setIndex(page);
  };

  const pager: ScrollViewProps = {
    horizontal: true,
    pagingEnabled: true,
    showsHorizontalScrollIndicator: false,
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }) => {
      const { x } = nativeEvent.contentOffset;
      cancelRest.current?.();
      cancelRest.current = after(REST_MS, () => rest(x));
    },
    // Scrolls to the current page at the start, and when the window's width changes. Not at other
    // times, when the user may be swiping.
    onContentSizeChange: () => {
      if (placedAt.current === width) return;
      placedAt.current = width;
      show(index, false);
    },
  };
  const turnTo = (page: number) => {
    setIndex(page);
    show(page, !reduced);
  };
  return { index, width, turnTo, pager: { ...pager, ref: view } };
}
