import { memo, type RefObject, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { type PanGestureConfig, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { crumpleOut, glideIn, glideLayout, shrinkOut } from '@/ui/motion';
import { useReducedMotion } from '@/ui/useReducedMotion';
import { leaveScrolling } from '../leaveScrolling';
import { distanceTo, shiftOf, targetOf } from './places';
import type { Drag, DragEvents, DragGesture, DragListProps } from './types';

type DragRowProps = {
  id: string;
  item: unknown;
  index: number;
  renderItem: DragListProps<unknown>['renderItem'];
  drag: Drag;
  events: DragEvents;
  mode: 'longPress' | 'handle';
  enabled: boolean;
  stacked: boolean;
  animated: boolean;
  crumples: boolean;
  glides: boolean;
  /** Rows that are there when the list first shows don't enter. */
  isListShown: RefObject<boolean>;
};

const SETTLE_MS = 160;
const STACK_BASE = 10_000;

export const DragRow = memo(function DragRow({
  id,
  item,
  index,
  renderItem,
  drag,
  stacked,
  animated,
  crumples,
  glides,
  isListShown,
  ...row
}: DragRowProps) {
  const reduced = useReducedMotion();
  const gesture = useRowGesture({ index, drag, reduced, ...row });
  const style = useRowStyle(drag, index, stacked, reduced);
  const [enters] = useState(() => animated && isListShown.current);
  const leave = crumples ? crumpleOut : shrinkOut;

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    const heights = drag.heights.get();
    if (heights[id] !== height) drag.heights.set({ ...heights, [id]: height });
  };

  return (
    <Animated.View
      style={[style, enters && glideIn(reduced)]}
      exiting={animated ? leave(reduced) : undefined}
      layout={glides ? glideLayout(reduced) : undefined}
      onLayout={measure}
    >
      {renderItem(item, index, gesture)}
    </Animated.View>
  );
});

function useRowStyle(drag: Drag, index: number, stacked: boolean, reduced: boolean) {
  const { heights, order, active, target, offset } = drag;
  return useAnimatedStyle(() => {
    const from = active.get();
    if (from === index) {
      return {
        zIndex: STACK_BASE + 10,
        opacity: 0.94,
        transform: [{ translateY: offset.get() }, { scale: 1.015 }],
      };
    }
    const height = heights.get()[order.get()[from] ?? ''] ?? 0;
    const shift = from < 0 ? 0 : shiftOf(index, from, target.get(), height);
    // At rest there is nothing to animate: the new order has put the row where it was drawn.
    const translateY = from < 0 || reduced ? shift : withTiming(shift, { duration: SETTLE_MS });
    return {
      zIndex: stacked ? STACK_BASE - index : 0,
      opacity: 1,
      transform: [{ translateY }, { scale: 1 }],
    };
  }, [index, stacked, reduced]);
}

type RowGesture = Pick<DragRowProps, 'index' | 'drag' | 'events' | 'mode' | 'enabled'> & {
  reduced: boolean;
};

/** Held for a moment, or moved up or down by its handle, a row is lifted and follows the finger. */
function useRowGesture({ index, drag, events, mode, enabled, reduced }: RowGesture): DragGesture {
  const { heights, order, active, target, offset } = drag;
  const { lifted, dropped, released } = events;
  const isHandle = mode === 'handle';
  const heightsInOrder = () => {
    'worklet';
    return order.get().map((key) => heights.get()[key] ?? 0);
  };

  const pan: PanGestureConfig = {
    activateAfterLongPress: isHandle ? undefined : 350,
    activeOffsetY: isHandle ? [-4, 4] : undefined,
    failOffsetX: isHandle ? [-24, 24] : undefined,
    enabled,
    onActivate: () => {
      'worklet';
      active.set(index);
      target.set(index);
      offset.set(0);
      scheduleOnRN(lifted);
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      offset.set(translationY);
      target.set(targetOf(heightsInOrder(), index, translationY));
    },
    onDeactivate: () => {
      'worklet';
      const to = target.get() < 0 ? index : target.get();
      const arrive = () => {
        'worklet';
        if (to === index) {
          active.set(-1);
          target.set(-1);
          offset.set(0);
        }
        scheduleOnRN(dropped, index, to);
      };
      const place = distanceTo(heightsInOrder(), index, to);
      if (!reduced) {
        offset.set(withTiming(place, { duration: SETTLE_MS }, arrive));
        return;
      }
      offset.set(place);
      arrive();
    },
    onFinalize: () => {
      'worklet';
      scheduleOnRN(released);
    },
  };
  // A handle only drags; what is held to lift it can also be scrolled by.
  return usePanGesture(isHandle ? pan : leaveScrolling(pan));
}
