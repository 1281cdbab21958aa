import { useEffect, useState } from 'react';
import { takeTurn } from './takeTurn';

/**
 * Whether a view that is slow to render may do so now. Many such views render one after the other, one per
 * frame, in the order in which they became `wanted`.
 *
 *     const [view, near] = useNearScreen();
 *     const isDrawn = useTurn(near);
 */
export function useTurn(wanted: boolean): boolean {
  const [turn, setTurn] = useState(false);
  useEffect(() => (wanted ? takeTurn(() => setTurn(true)) : setTurn(false)), [wanted]);
  return turn;
}
