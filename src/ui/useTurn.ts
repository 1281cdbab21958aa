import { useEffect, useState } from 'react';

const waiting = new Set<() => void>();

/** One a frame, so that a scroll goes on smoothly. */
function callNext(): void {
  const [next] = waiting;
  if (!next) return;
  waiting.delete(next);
  next();
  if (waiting.size > 0) requestAnimationFrame(callNext);
}

/**
 * For one of many views that take a while to draw: whether it may. They come one after the other, in the
 * order in which they began to want it.
 *
 *     const [view, near] = useNearScreen();
 *     const isDrawn = useTurn(near);
 */
export function useTurn(wanted: boolean): boolean {
  const [turn, setTurn] = useState(false);
  useEffect(() => {
    if (!wanted) return setTurn(false);
    const take = () => setTurn(true);
    if (waiting.size === 0) requestAnimationFrame(callNext);
    waiting.add(take);
    return () => void waiting.delete(take);
  }, [wanted]);
  return turn;
}
