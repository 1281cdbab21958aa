import type { Keyframes, Look } from './keyframes';

/**
 * Keyframes for `Element.animate`. They name only the properties that change: the browser would compute any
 * other anew in each frame, too.
 */
export function browserKeyframes(keyframes: Keyframes): Keyframe[] {
  const names = new Set(keyframes.flatMap(Object.keys));
  const moves = MOVES.filter(([of]) => of.some((name) => names.has(name)));
  return keyframes.map((look) => ({
    ...(look.opacity !== undefined && { opacity: `${look.opacity}` }),
    ...(moves.length > 0 && { transform: moves.map(([, move]) => move(look)).join(' ') }),
  }));
}

type Move = (look: Partial<Look>) => string;

const MOVES: readonly (readonly [of: readonly (keyof Look)[], Move])[] = [
  [['x', 'y'], ({ x = 0, y = 0 }) => `translate(${x}px, ${y}px)`],
  [['scale'], ({ scale = 1 }) => `scale(${scale})`],
  [['degrees'], ({ degrees = 0 }) => `rotate(${degrees}deg)`],
  [['scaleY'], ({ scaleY = 1 }) => `scaleY(${scaleY})`],
];
