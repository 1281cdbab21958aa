import {
  type ComponentRef,
  type RefObject,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import type { View } from 'react-native';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Millis, Row } from '@/model/records';
import { after, now } from '@/platform/clock';
import { childrenNear } from '@/platform/nearScreen/childrenNear';
import { useUI } from '@/state/useUI';
import { ScrollingColumn } from '@/ui/nearScreen';

/** Rows on each side of the tapped one. */
const FIRST_REACH = 2;
const STEP = 4;
const STEP_MS: Millis = 15;

/** A row that became a field under a finger would lose the tap. */
const LONGEST_TAP_MS: Millis = 300;

const without = (resting: ReadonlySet<string>, rows: readonly Row[]): ReadonlySet<string> =>
  new Set([...resting].filter((id) => !rows.some((row) => row.id === id)));

/**
 * Which rows of a written list are still read. A long list would keep the user waiting for its fields,
 * first when it is opened and then when it is left. So only those around the tapped row are made at once,
 * and others in steps when they come near the screen. A row that was opened stays so: closed again, it
 * would take the keyboard with it. Rows that come while the list is written are fields from the start.
 */
export function useOpenRows(
  list: RefObject<ComponentRef<typeof View> | null>,
  rows: readonly Row[],
  isWritten: boolean,
) {
  const asked = useUI(({ pendingFocus }) => (isWritten && pendingFocus?.key) || null);
  const wanted = asked === null ? undefined : rows.find(({ id }) => focusKeys.item(id) === asked);
  const [resting, setResting] = useState<ReadonlySet<string> | null>(null);
  if (!isWritten) {
    if (resting) setResting(null);
  } else if (!resting || (wanted && resting.has(wanted.id))) {
    const centre = wanted ? rows.indexOf(wanted) : 0;
    const around = rows.slice(Math.max(0, centre - FIRST_REACH), centre + FIRST_REACH + 1);
    setResting(without(resting ?? new Set(rows.map(({ id }) => id)), around));
  }

  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const again = useRef(() => {});
  const look = useEffectEvent(() => {
    again.current();
    if (!resting?.size || !list.current) return;
    const { from, to } = childrenNear(list.current);
    // Whoever goes on by arrow comes first to those around the caret.
    const { focusedKey } = useUI.getState();
    const caret = rows.findIndex(({ id }) => focusKeys.item(id) === focusedKey);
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
  const column = useContext(ScrollingColumn);
  useEffect(() => {
    if (!isWritten) return;
    again.current = after(STEP_MS, look);
    const stopFollowing = column?.onScrolled(look);
    return () => {
      again.current();
      stopFollowing?.();
    };
  }, [isWritten, column]);

  return {
    rests: (id: string) => !isWritten || (resting?.has(id) ?? false),
    /** To be called when somebody presses anything in the list. */
    pressed: () => {
      pressedAt.current = now();
    },
  };
}
