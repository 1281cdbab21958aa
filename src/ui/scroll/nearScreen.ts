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

/** A column that scrolls, as it is known to what lies in it. */
type Scrolling = {
  readonly onScrolled: OnScrolled;
  /** The column moved, or what is in it did. */
  tell(): void;
};

export const ScrollingColumn = createContext<Scrolling | null>(null);

/** A finger moves a column less far than one screen meanwhile. */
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

/** For a column to give to what lies in it, through `ScrollingColumn`. */
export const useScrolling = (): Scrolling => useState(createScrolling)[0];

type WatchedView = [
  view: RefObject<ComponentRef<typeof View> | null>,
  /** Tells at first and at each change, until the returned function is called. */
  watch: (listener: (near: boolean) => void) => () => void,
];

/** Looks whether a view is on the screen or at most so many screens away. Outside of columns it always is. */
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

/** Whether a view is that near. What takes up much memory is drawn only then. */
export function useNearScreen(
  reach?: number,
): [view: RefObject<ComponentRef<typeof View> | null>, near: boolean] {
  const [near, setNear] = useState(useContext(ScrollingColumn) === null);
  const [view, watch] = useWatchNear(reach);
  useEffect(() => watch(setNear), [watch]);
  return [view, near];
}
