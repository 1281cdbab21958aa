import { useEffect, useState } from 'react';
import { takeTurn } from './takeTurn';

/**
 * For one of many views that take a while to draw: whether it may. They come one after the other, in the
 * order in which they began to want it.
 *
 *     const [view, near] = useNearScreen();
 *     const isDrawn = useTurn(near);
 */
export function useTurn(wanted: boolean): boolean {
  const [turn, setTurn] = useState(false);
  useEffect(() => (wanted ? takeTurn(() => setTurn(true)) : setTurn(false)), [wanted]);
  return turn;
}
