import { type ReactElement, useEffect, useState } from 'react';
import { takeTurn } from '@/ui/timing/takeTurn';

const HANDFUL = 9;

/**
 * Renders pieces a few per frame, because a slow phone can't render all of them at once. Pass the same elements each
 * time, so that none re-renders.
 */
export function Handfuls({ pieces }: { pieces: readonly ReactElement[] }) {
  const [drawn, draw] = useState(HANDFUL);
  const isWhole = drawn >= pieces.length;
  useEffect(() => (isWhole ? undefined : takeTurn(() => draw(drawn + HANDFUL))), [drawn, isWhole]);
  return pieces.slice(0, drawn);
}
