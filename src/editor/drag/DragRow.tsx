import {
  createContext,
  memo,
  type RefObject,
  useContext,
  useDeferredValue,
  useMemo,
  useState,
} from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { MovedRow } from './DragGrip';
import { glidingRow } from './GlidingRows';
import { shiftOf } from './places';
import { useHeightOf } from './rowHeights';
import type { Drag, DragEvents, DragListProps } from './types';
import { type RowToMove, SETTLE_MS } from './useRowGesture';

type RowContent = {
  readonly item: unknown;
  readonly index: number;
  readonly renderItem: DragListProps<unknown>['renderItem'];
};

type MovingRowProps = {
  id: string;
  drag: Drag;
  events: DragEvents;
  mode: 'longPress' | 'handle';
  stacked: boolean;
  animated: boolean;
  crumples: boolean;
  glides: boolean;
  /** Rows that are there when the list first shows don't enter. */
  isListShown: RefObject<boolean>;
};

type DragRowProps = RowContent & MovingRowProps & { hasMany: boolean };

const STACK_BASE = 10_000;

const CurrentRow = createContext<RowContent | null>(null);

/** A row of the list. When its index changes, only its content re-renders. */
export const DragRow = memo(function DragRow(props: DragRowProps) {
  const { item, index: latest, hasMany, renderItem, ...moving } = props;
  // A new row changes the index of all rows below it. In a long list those re-render a little
  // later, so that the new row shows at once.
  const later = useDeferredValue(latest);
  const index = hasMany ? later : latest;
  const content = useMemo(() => ({ item, index, renderItem }), [item, index, renderItem]);
  return (
    <CurrentRow value={content}>
      <MovingRow {...moving} />
    </CurrentRow>
  );
});

const Content = memo(function Content() {
  const row = useContext(CurrentRow);
  return row?.renderItem(row.item, row.index);
});

const MovingRow = memo(function MovingRow({
  stacked,
  animated,
  crumples,
  glides,
  isListShown,
  id,
  drag,
  events,
  mode,
}: MovingRowProps) {
  const reduced = useReducedMotion();
  // How far the finger has moved this row. Each row has its own value, so that the others don't
  // update with it.
  const offset = useSharedValue(0);
  const row = useMemo(
    () => ({ id, drag, events, mode, offset, reduced }),
    [id, drag, events, mode, offset, reduced],
  );
  const style = useRowStyle({ id, drag, offset, stacked, reduced });
  const [enters] = useState(() => animated && isListShown.current);
  const { exiting, layout } = glidingRow(reduced, crumples);

  return (
    <Animated.View
      style={[style, enters && glideIn(reduced)]}
      exiting={animated ? exiting : undefined}
      layout={glides ? layout : undefined}
      {...useHeightOf(id, drag)}
    >
      <MovedRow value={row}>
        <Content />
      </MovedRow>
    </Animated.View>
  );
});

type RowStyle = Pick<RowToMove, 'id' | 'drag' | 'offset' | 'reduced'> & { stacked: boolean };

function useRowStyle({ id, drag, offset, stacked, reduced }: RowStyle) {
  const { order, active, target, room } = drag;
  return useAnimatedStyle(() => {
    const from = active.get();
    const index = stacked || from >= 0 ? order.get().indexOf(id) : 0;
    if (from === index && from >= 0) {
      return {
        zIndex: STACK_BASE + 10,
        opacity: 0.94,
        transform: [{ translateY: offset.get() }, { scale: 1.015 }],
      };
    }
    const shift = from < 0 ? 0 : shiftOf(index, from, target.get(), room.get());
    // Once the drag has ended, no animation: in the new order, the row already is where it was
    // drawn.
    const translateY = from < 0 || reduced ? shift : withTiming(shift, { duration: SETTLE_MS });
    return {
      zIndex: stacked ? STACK_BASE - index : 0,
      opacity: 1,
      transform: [{ translateY }, { scale: 1 }],
    };
  }, [id, stacked, reduced]);
}
