import { type ReactElement, useEffect, useState } from 'react';
import { takeTurn } from '@/ui/timing/takeTurn';

const HANDFUL = 9;

/**
 * Draws pieces a handful a frame: a slow phone can't draw all of them in one go. Make them once, and none is
 * drawn twice.
 */
export function Handfuls({ pieces }: { pieces: readonly ReactElement[] }) {
  const [drawn, draw] = useState(HANDFUL);
  const isWhole = drawn >= pieces.length;
  useEffect(() => (isWhole ? undefined : takeTurn(() => draw(drawn + HANDFUL))), [drawn, isWhole]);
  return pieces.slice(0, drawn);
}
