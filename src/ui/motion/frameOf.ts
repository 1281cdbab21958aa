import type { Look } from './film';

/** A picture of a film as the browser's own animations take it. */
export const frameOf = ({
  opacity,
  x = 0,
  y = 0,
  scale = 1,
  turn = 0,
  flat = 1,
}: Partial<Look>) => ({
  ...(opacity !== undefined && { opacity: `${opacity}` }),
  transform: `translate(${x}px, ${y}px) scale(${scale}) rotate(${turn}deg) scaleY(${flat})`,
});
