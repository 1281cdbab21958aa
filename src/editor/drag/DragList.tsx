import { useDeferredValue, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { impactAsync } from '@/ui/haptics';
import { leaving } from '@/ui/motion/leaving';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { CanLift } from './DragGrip';
import { DragRow } from './DragRow';
import { GlidingRows } from './GlidingRows';
import { moveAmong } from './places';
import type { Drag, DragEvents, DragListProps } from './types';
import { useStillPage } from './useStillPage';

/** For how long after a drop no row glides: the dropped one already is in its new place. */
const AFTER_DROP_MS = 250;

/** More rows than can re-render within a frame. */
const MANY = 12;

/** A list whose rows can be dragged to another place. */
export function DragList<T>(props: DragListProps<T>) {
  const { resting, keyOf, renderItem, mode = 'longPress', enabled = true } = props;
  const { animateRows = false, crumple = false, stackRows = false, still = false } = props;
  const { events, dragging, data, moves } = useDragEvents(props);
  const drag = useDrag(data.map(keyOf), moves);
  const reduced = useReducedMotion();
  useStillPage(drag);
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
  }, []);

  // Deferred, since all grips re-render for it: when the user begins to write, the caret comes
  // first.
  const canLift = useDeferredValue(enabled && data.length > 1);

  const glides = animateRows && !still && !dragging;
  const rows = data.map((item, index) =>
    resting?.has(keyOf(item)) ? (
      resting.renderItem(item, index)
    ) : (
      <DragRow
        key={keyOf(item)}
        id={keyOf(item)}
        item={item}
        index={index}
        hasMany={data.length > MANY}
        renderItem={renderItem as DragListProps<unknown>['renderItem']}
        drag={drag}
        events={events}
        mode={mode}
        stacked={stackRows}
        animated={animateRows}
        crumples={crumple}
        glides={glides}
        isListShown={isShown}
      />
    ),
  );
  return (
    <CanLift value={canLift}>
      {rows}
      {animateRows && (
        <GlidingRows
          glide={glides && !reduced}
          leave={glides ? leaving(reduced, crumple) : undefined}
        />
      )}
    </CanLift>
  );
}

/** `moves` counts the rows that were dropped in another place. */
function useDrag(keys: readonly string[], moves: number): Drag {
  const heights = useSharedValue<Record<string, number>>({});
  const order = useSharedValue(keys);
  const active = useSharedValue(-1);
  const target = useSharedValue(-1);
  const room = useSharedValue(0);

  // The drag ends in the same render that puts the rows in their new order, or when the order stays
  // as it was.
  const sequence = keys.join('\n');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each move ends there.
  useLayoutEffect(() => {
    order.set(sequence.split('\n'));
    active.set(-1);
    target.set(-1);
  }, [sequence, moves, order, active, target]);

  return useMemo(
    () => ({ heights, order, active, target, room }),
    [heights, order, active, target, room],
  );
}

/**
 * The callbacks of the rows, and whether one is dragged or was just dropped. During a drag the list
 * stays as it was: rows that sync adds or removes would take the dragged one from the finger.
 */
function useDragEvents<T>(props: DragListProps<T>) {
  const [dragging, setDragging] = useState(false);
  const [held, setHeld] = useState<{ readonly id: string; readonly data: readonly T[] } | null>(
    null,
  );
  const [moves, setMoves] = useState(0);
  const isGone = held !== null && !props.data.some((item) => props.keyOf(item) === held.id);
  const data = held && !isGone ? held.data : props.data;
  const latest = useRef({ ...props, shown: data });
  useLayoutEffect(() => {
    latest.current = { ...props, shown: data };
  });

  // The dragged row was removed, and its gesture with it, which now can't report its end.
  useLayoutEffect(() => {
    if (!isGone) return;
    setHeld(null);
    setDragging(false);
    latest.current.onDragActiveChange?.(false);
  }, [isGone]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const events = useMemo<DragEvents>(
    () => ({
      lifted: (id) => {
        void impactAsync('medium');
        clearTimeout(timer.current);
        setDragging(true);
        setHeld({ id, data: latest.current.data });
        latest.current.onDragActiveChange?.(true);
      },
      dropped: (from, to) => {
        const { data: now, shown, keyOf, onReorder } = latest.current;
        if (from !== to) {
          const move = moveAmong(shown.map(keyOf), now.map(keyOf), from, to);
          if (move) onReorder(...move);
          setMoves((count) => count + 1);
        }
        setHeld(null);
        clearTimeout(timer.current);
        timer.current = setTimeout(() => setDragging(false), AFTER_DROP_MS);
      },
      released: () => latest.current.onDragActiveChange?.(false),
    }),
    [],
  );
  return { events, dragging, data, moves };
}
