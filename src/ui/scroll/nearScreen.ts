import {
  type ComponentRef,
  createContext,
  type RefObject,
  useCallback,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import type { View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { watchNear } from '@/platform/nearScreen';
import type { OnScrolled } from '@/platform/nearScreen/types';

/** Tells the views in a scrolling column when to check their position. */
type Scrolling = {
  readonly onScrolled: OnScrolled;
  /** The column must call this when it scrolls and when its content moves. */
  tell(): void;
};

export const ScrollingColumn = createContext<Scrolling | null>(null);

/** Short enough that the user can't scroll by a whole screen in between. */
const LOOK_EVERY: Millis = 100;

function createScrolling(): Scrolling {
  const looks = new Set<() => void>();
  let isAwaited = false;
  return {
    onScrolled: (look) => {
      looks.add(look);
      return () => looks.delete(look);
    },
    tell: () => {
      if (isAwaited || looks.size === 0) return;
      isAwaited = true;
      after(LOOK_EVERY, () => {
        isAwaited = false;
        for (const look of looks) look();
      });
    },
  };
}

/** A scrolling column provides this to its views through `ScrollingColumn`. */
export const useScrolling = (): Scrolling => useState(createScrolling)[0];

type WatchedView = [
  view: RefObject<ComponentRef<typeof View> | null>,
  /** Calls the listener at once and at each change, until the returned function is called. */
  watch: (listener: (near: boolean) => void) => () => void,
];

/**
 * Watches whether a view is at most `reach` screens away from the visible part. Outside of columns it always
 * is.
 */
export function useWatchNear(reach = 1): WatchedView {
  const column = useContext(ScrollingColumn);
  const view = useRef<ComponentRef<typeof View>>(null);
  const watch = useCallback(
    (listener: (near: boolean) => void) => {
      if (column && view.current) {
        return watchNear(view.current, column.onScrolled, listener, reach);
      }
      if (!column) listener(true);
      return () => {};
    },
    [column, reach],
  );
  return [view, watch];
}

/** Like `useWatchNear`, but as state. For views that use much memory and should render only then. */
export function useNearScreen(
  reach?: number,
): [view: RefObject<ComponentRef<typeof View> | null>, near: boolean] {
  const [near, setNear] = useState(useContext(ScrollingColumn) === null);
  const [view, watch] = useWatchNear(reach);
  useEffect(() => watch(setNear), [watch]);
  return [view, near];
}
