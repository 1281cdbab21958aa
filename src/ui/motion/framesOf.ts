import type { Film, Look } from './film';

/**
 * The pictures of a film as the browser's own animations take them. They say only what the film changes:
 * whatever else they named would be worked out anew in each frame, too.
 */
export function framesOf(film: Film): Keyframe[] {
  const names = new Set(film.flatMap(Object.keys));
  const moves = MOVES.filter(([of]) => of.some((name) => names.has(name)));
  return film.map((look) => ({
    ...(look.opacity !== undefined && { opacity: `${look.opacity}` }),
    ...(moves.length > 0 && { transform: moves.map(([, move]) => move(look)).join(' ') }),
  }));
}

type Move = (look: Partial<Look>) => string;

const MOVES: readonly (readonly [of: readonly (keyof Look)[], Move])[] = [
  [['x', 'y'], ({ x = 0, y = 0 }) => `translate(${x}px, ${y}px)`],
  [['scale'], ({ scale = 1 }) => `scale(${scale})`],
  [['turn'], ({ turn = 0 }) => `rotate(${turn}deg)`],
  [['flat'], ({ flat = 1 }) => `scaleY(${flat})`],
];
