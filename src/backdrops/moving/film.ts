import { type Look, styleOf } from '@/ui/motion/motion';

type Picture = ReturnType<typeof styleOf>;

/** Pictures by their places in the film, as "50%". */
export type Film = {
  readonly '0%': Picture;
  readonly '100%': Picture;
  readonly [place: string]: Picture;
};

/** How something looks at each moment of a pass, from 0 to 1. */
export type LookAt = (progress: number) => Look;

/**
 * A movement as so many pictures with straight ways between them. The phone and the browser play it by
 * themselves, so nothing is worked out while it moves.
 */
export function film(pictures: number, lookAt: LookAt): Film {
  const between = Array.from({ length: pictures - 1 }, (_, at) => {
    const progress = (at + 1) / pictures;
    return [`${100 * progress}%`, styleOf(lookAt(progress))] as const;
  });
  return {
    '0%': styleOf(lookAt(0)),
    ...Object.fromEntries(between),
    '100%': styleOf(lookAt(1)),
  };
}
