import {
  type PanGesture,
  type PanGestureConfig,
  usePanGesture,
} from 'react-native-gesture-handler';
import { type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { leaveScrolling } from './leaveScrolling';
import { distanceTo, targetOf } from './places';
import { readHeights } from './rowHeights';
import type { Drag, DragEvents } from './types';

/** What a gesture needs to know of the row that it moves. */
export type RowToMove = {
  readonly id: string;
  readonly drag: Drag;
  readonly events: DragEvents;
  readonly mode: 'longPress' | 'handle';
  /** How far the finger has moved the row. */
  readonly offset: SharedValue<number>;
  readonly reduced: boolean;
};

export const SETTLE_MS = 160;

/** Held for a moment, or moved up or down by its handle, a row is lifted and follows the finger. */
export function useRowGesture(row: RowToMove, enabled: boolean): PanGesture {
  const { id, drag, events, mode, offset, reduced } = row;
  const { heights, order, active, target, room } = drag;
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
      readHeights(drag);
      const index = order.get().indexOf(id);
      offset.set(0);
      room.set(heights.get()[id] ?? 0);
      target.set(index);
      active.set(index);
      scheduleOnRN(lifted, id);
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      offset.set(translationY);
      target.set(targetOf(heightsInOrder(), active.get(), translationY));
    },
    onDeactivate: () => {
      'worklet';
      const from = active.get();
      const to = target.get();
      const arrive = () => {
        'worklet';
        // Another row may have been lifted meanwhile.
        if (to === from && active.get() === from) {
          active.set(-1);
          target.set(-1);
        }
        scheduleOnRN(dropped, from, to);
      };
      const place = distanceTo(heightsInOrder(), from, to);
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
