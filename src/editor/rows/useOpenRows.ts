import {
  type ComponentRef,
  type RefObject,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { View } from 'react-native';
import type { Millis, Row } from '@/model/records';
import { after, now } from '@/platform/clock';
import { childrenNear } from '@/platform/nearScreen/childrenNear';
import { useUI } from '@/state/useUI';
import { ScrollingColumn } from '@/ui/scroll/nearScreen';
import { nextFields } from '../field/nextFields';

const STEP = 4;
const STEP_MS: Millis = 15;

/** A row that became a field under a finger would lose the tap. */
const LONGEST_TAP_MS: Millis = 300;

/** The row in which a field stands: it has one for its text, and may have others. */
const rowOf = (rows: readonly Row[], focusKey?: string | null) =>
  focusKey ? rows.find(({ id }) => focusKey.endsWith(`:${id}`)) : undefined;

const without = (resting: ReadonlySet<string>, rows: readonly Row[]): ReadonlySet<string> =>
  new Set([...resting].filter((id) => !rows.some((row) => row.id === id)));

/**
 * Which rows of a written list are still read. A long list would keep the user waiting for its fields,
 * first when it is opened and then when it is left. So only the tapped row becomes one at once, and
 * others in steps when they come near the screen. A row that was opened stays so: closed again, it
 * would take the keyboard with it. A row that comes while the list is written is a field from the start;
 * of many that are pasted, only the one with the caret is.
 */
export function useOpenRows(
  list: RefObject<ComponentRef<typeof View> | null>,
  rows: readonly Row[],
  isWritten: boolean,
) {
  const [resting, setResting] = useState<ReadonlySet<string> | null>(null);
  const drawn = useRef(rows);
  const areMany = rows.length > drawn.current.length + STEP;
  if (!isWritten) {
    if (resting) setResting(null);
  } else if (!resting) {
    const first = rowOf(rows, useUI.getState().pendingFocus?.key) ?? rows[0];
    setResting(new Set(rows.filter((row) => row !== first).map(({ id }) => id)));
  } else if (areMany) {
    const known = new Set([...resting, ...drawn.current.map(({ id }) => id)]);
    const awaited = rowOf(rows, useUI.getState().pendingFocus?.key);
    const pasted = rows.filter((row) => row !== awaited && !known.has(row.id));
    if (pasted.length > 0) setResting(new Set([...resting, ...pasted.map(({ id }) => id)]));
  }
  const reach = useEffectEvent((focusKey: string | undefined) => {
    const wanted = rowOf(rows, focusKey);
    if (wanted && resting?.has(wanted.id)) setResting(without(resting, [wanted]));
  });

  const openBesideCaret = useEffectEvent(() => {
    const written = rowOf(rows, useUI.getState().focusedKey);
    if (!resting?.size || !written) return;
    const at = rows.indexOf(written);
    const beside = rows.slice(Math.max(0, at - 1), at + 2).filter(({ id }) => resting.has(id));
    if (beside.length > 0) setResting(without(resting, beside));
  });

  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const again = useRef(() => {});
  const look = useEffectEvent(() => {
    again.current();
    if (!resting?.size || !list.current) return;
    const { from, to } = childrenNear(list.current);
    // Those around the caret come first: the arrow keys lead there.
    const written = rowOf(rows, useUI.getState().focusedKey);
    const caret = written ? rows.indexOf(written) : -1;
    const near = rows
      .slice(from, to)
      .map((row, index) => ({ row, distance: Math.abs(from + index - caret) }))
      .filter(({ row }) => resting.has(row.id))
      .sort((a, b) => a.distance - b.distance)
      .map(({ row }) => row);
    if (near.length === 0) return;
    const isPressed = now() - pressedAt.current < LONGEST_TAP_MS;
    if (!isPressed) setResting(without(resting, near.slice(0, STEP)));
    again.current = after(isPressed ? LONGEST_TAP_MS : STEP_MS, look);
  });
  useLayoutEffect(() => {
    drawn.current = rows;
    if (areMany) again.current = after(STEP_MS, look);
  }, [rows, areMany]);
  const column = useContext(ScrollingColumn);
  useEffect(() => {
    if (!isWritten) return;
    // The finger that opened the list has left it.
    pressedAt.current = Number.NEGATIVE_INFINITY;
    again.current = after(STEP_MS, look);
    const stopFollowing = column?.onScrolled(look);
    const stopListening = useUI.subscribe(({ pendingFocus }, before) => {
      if (pendingFocus !== before.pendingFocus) reach(pendingFocus?.key);
    });
    const openNext = () => openBesideCaret();
    nextFields.add(openNext);
    return () => {
      again.current();
      nextFields.delete(openNext);
      stopFollowing?.();
      stopListening();
    };
  }, [isWritten, column]);

  return {
    rests: (id: string) => !isWritten || (resting?.has(id) ?? false),
    /** Call it when anything in the list is pressed. */
    pressed: () => {
      pressedAt.current = now();
    },
  };
}
