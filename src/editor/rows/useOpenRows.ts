import { useEffect, useState } from 'react';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { useUI } from '@/state/useUI';

/** More rows than a screen shows, on each side of the tapped one. */
const FIRST_REACH = 16;
const STEP = 8;
const STEP_MS = 30;

/**
 * Which rows of a written list are fields. Made all at once, those of a long list would keep the user
 * waiting; so it begins around the row that was tapped, and has reached the others a moment later.
 */
export function useOpenRows(rows: readonly Row[], isOpen: boolean) {
  const asked = useUI(({ pendingFocus }) => (isOpen && pendingFocus?.key) || null);
  const wanted = asked === null ? -1 : rows.findIndex(({ id }) => focusKeys.item(id) === asked);
  const [wasOpen, setWasOpen] = useState(false);
  const [centre, setCentre] = useState(0);
  const [reach, setReach] = useState(0);
  const needed = wanted < 0 ? 0 : Math.abs(wanted - centre);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    setCentre(Math.max(0, wanted));
    setReach(FIRST_REACH);
  } else if (isOpen && needed > reach) {
    // It stays: closed again, the row would take the keyboard with it.
    setReach(needed);
  }

  const from = Math.max(0, centre - reach);
  const to = centre + reach + 1;
  const isWhole = from === 0 && to >= rows.length;
  useEffect(() => {
    if (!isOpen || reach === Number.POSITIVE_INFINITY) return;
    const next = isWhole ? Number.POSITIVE_INFINITY : reach + STEP;
    const timer = setTimeout(() => setReach(next), STEP_MS);
    return () => clearTimeout(timer);
  }, [isOpen, reach, isWhole]);

  return isOpen ? { from, to } : { from: 0, to: 0 };
}
