import { type ComponentRef, useRef, useState } from 'react';
import { type ScrollView, type ScrollViewProps, useWindowDimensions } from 'react-native';
import { after } from '@/platform/clock';
import { selectionAsync } from '@/ui/haptics';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** Without a move for so long, a swipe has come to rest: the browser doesn't tell. */
const REST_MS = 120;
/** How far from its place a page may lie, as a part of its width. */
const AT_REST = 0.02;

/** Pages as wide as the window, side by side in a view that scrolls: which is seen, and how to turn. */
export function usePager(first: number) {
  const { width } = useWindowDimensions();
  const reduced = useReducedMotion();
  const view = useRef<ComponentRef<typeof ScrollView>>(null);
  const cancelRest = useRef<() => void>(undefined);
  const [index, setIndex] = useState(first);
  /** The window's width when a page was last put into its place. The first one is there by itself. */
  const placedAt = useRef(first === 0 ? width : 0);

  const show = (page: number, animated: boolean) =>
    view.current?.scrollTo({ x: page * width, animated });
  const rest = (x: number) => {
    const page = Math.round(x / width);
    // Between two pages it is still under way, however slowly.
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
    // At the start, and when the window gets another width. Whoever turns pages already is left alone.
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
