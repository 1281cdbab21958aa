import { useMemo } from 'react';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { Moving } from '../moving/Moving';
import { SLOW_FPS } from '../moving/movingProps';
import type { Size } from '../size';
import { LOOP_SECONDS, LOOP_STEPS } from './loop';
import { Pool } from './Pool';

const { sin, cos, PI } = Math;

/** The middle of each light, as parts of the window, at an angle of the loop (0 to 2π). */
const PLACES: readonly ((angle: number) => readonly [x: number, y: number])[] = [
  (t) => [0.3 + 0.2 * sin(3 * t), 0.3 + 0.1 * cos(2 * t)],
  (t) => [0.75 + 0.15 * cos(2 * t), 0.6 + 0.12 * sin(3 * t)],
  (t) => [0.45 + 0.25 * sin(t + 2), 0.85 + 0.05 * sin(4 * t)],
];

/** Rose light that drifts through a ruby. */
export function Shimmer({ w, h }: Size) {
  const r = 0.45 * w;
  const ways = useMemo(
    () =>
      PLACES.map((placeAt) =>
        makeKeyframes(LOOP_STEPS, (progress) => {
          const [x, y] = placeAt(2 * PI * progress);
          return { x: x * w - r, y: y * h - r };
        }),
      ),
    [w, h, r],
  );
  return ways.map((way, at) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: Each light has its own way.
    <Moving key={at} keyframes={way} seconds={LOOP_SECONDS} fps={SLOW_FPS}>
      <Pool color="#FB7185" opacity={0.2} r={r} />
    </Moving>
  ));
}
