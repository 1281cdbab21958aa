import type { Millis } from '@/model/records';

/** How something looks at one moment: moved, scaled and turned by so many degrees. */
export type Look = {
  readonly opacity: number;
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number;
  readonly turn?: number;
  /** How much of its height is left. */
  readonly flat?: number;
};

/**
 * How something looks at each moment of a pass, from 0 to 1. It names no opacity unless that changes: a
 * layer that only moves is cheaper.
 */
export type LookAt = (progress: number) => Partial<Look>;

/** Looks at equal distances, from the beginning of a pass to its end. */
export type Film = readonly Partial<Look>[];

/**
 * A movement as so many pictures with straight ways between them. The phone and the browser play it by
 * themselves, so nothing is worked out while it moves.
 */
export const film = (pictures: number, lookAt: LookAt): Film =>
  Array.from({ length: pictures + 1 }, (_, at) => lookAt(at / pictures));

type Picture = ReturnType<typeof styleOf>;
type Keyframes = { readonly [place: string]: Picture };

const FRAME_MS: Millis = 20;

export type Clip = { readonly film: Film; readonly duration: Millis };

/** The film of what changes by the millisecond: the phone and the browser only agree on a spring like this. */
export const clip = (duration: Millis, lookAt: (ms: Millis) => Partial<Look>): Clip => ({
  duration,
  film: film(Math.round(duration / FRAME_MS), (progress) => lookAt(duration * progress)),
});

/**
 * What a style takes to play a film. The same pictures wouldn't start again, so for every other time the
 * last one can show a little longer.
 */
export function keyframesOf(film: Film, again = false): Keyframes {
  const pictures = film.map((look, at) => [`${(100 * at) / (film.length - 1)}%`, styleOf(look)]);
  const last = again ? { '99.99%': styleOf(film.at(-1) ?? {}) } : {};
  return { ...Object.fromEntries(pictures), ...last };
}

const styleOf = ({ opacity, x = 0, y = 0, scale = 1, turn = 0, flat = 1 }: Partial<Look>) => ({
  ...(opacity !== undefined && { opacity }),
  transform: [
    { translateX: x },
    { translateY: y },
    { scale },
    { rotate: `${turn}deg` },
    { scaleY: flat },
  ],
});
