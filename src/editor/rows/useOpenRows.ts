import { useEffect, useState } from 'react';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { useUI } from '@/ui/useUI';

/** More rows than a screen shows, on each side of the tapped one. */
const FIRST_REACH = 16;
const STEP = 8;
const STEP_MS = 30;

/**
 * Which rows of a written list are fields. Made all at once, those of a long list would keep the user
 * waiting; so it begins around the row that was tapped, and has reached the others a moment later.
 */
export function useOpenRows(rows: readonly Row[], isOpen: boolean) {
  const asked = useUI(({ pendingFocus }) => pendingFocus?.key ?? null);
  const wanted = asked === null ? -1 : rows.findIndex(({ id }) => focusKeys.item(id) === asked);
  const [wasOpen, setWasOpen] = useState(false);
  const [centre, setCentre] = useState(0);
  const [reach, setReach] = useState(0);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    setCentre(Math.max(0, wanted));
    setReach(FIRST_REACH);
  }

  const now = wanted < 0 ? reach : Math.max(reach, Math.abs(wanted - centre));
  const from = Math.max(0, centre - now);
  const to = centre + now + 1;
  const isWhole = from === 0 && to >= rows.length;
  useEffect(() => {
    if (!isOpen || reach === Number.POSITIVE_INFINITY) return;
    const next = isWhole ? Number.POSITIVE_INFINITY : now + STEP;
    const timer = setTimeout(() => setReach(next), STEP_MS);
    return () => clearTimeout(timer);
  }, [isOpen, reach, now, isWhole]);

  return isOpen ? { from, to } : { from: 0, to: 0 };
}
