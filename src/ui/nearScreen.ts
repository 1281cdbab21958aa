import {
  type ComponentRef,
  createContext,
  type RefObject,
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

/**
 * Tells whether a view is on the screen or at most so many screens away, at first and at each change. Outside
 * of columns it always is. Keep the listener the same.
 */
export function useTellNear(
  listener: (near: boolean) => void,
  reach = 1,
): RefObject<ComponentRef<typeof View> | null> {
  const column = useContext(ScrollingColumn);
  const view = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (column === null) listener(true);
    else if (view.current) return watchNear(view.current, column.onScrolled, listener, reach);
  }, [column, reach, listener]);
  return view;
}

/** Whether it is. What takes up much memory is drawn only then. */
export function useNearScreen(
  reach?: number,
): [view: RefObject<ComponentRef<typeof View> | null>, near: boolean] {
  const [near, setNear] = useState(useContext(ScrollingColumn) === null);
  return [useTellNear(setNear, reach), near];
}
