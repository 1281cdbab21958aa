import { useMemo } from 'react';
import { type Colour, mix } from '@/theme/colour';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { Moving } from '../moving/Moving';
import { SLOW_FPS } from '../moving/movingProps';
import { useBeat } from '../moving/useBeat';
import type { Size } from '../size';
import { LOOP_SECONDS, LOOP_STEPS } from './loop';
import { Pool } from './Pool';

const HUES = ['#A78BFA', '#5EEAD4', '#F9A8D4', '#93C5FD', '#FDE68A'];
/** Any brighter, and the words over it would be hard to read. */
const LIGHT = 0.26;

/** The colour at a position in `HUES`: 1.5 is halfway between the second and the third. It wraps around. */
function hueAt(place: number): Colour {
  const before = Math.floor(place);
  const hue = (at: number) => HUES[at % HUES.length] ?? '#FFFFFF';
  return mix(hue(before), hue(before + 1), place - before);
}

/** The northern lights in an opal. */
export const Aurora = (size: Size) =>
  [0, 1, 2].map((light) => <AuroraLight key={light} light={light} {...size} />);

function AuroraLight({ light, w, h }: Size & { light: number }) {
  const r = 0.6 * w;
  const way = useMemo(
    () =>
      makeKeyframes(LOOP_STEPS, (progress) => {
        const t = 2 * Math.PI * progress;
        return {
          x: w * (0.5 + 0.4 * Math.sin((1 + light) * t + 2 * light)) - r,
          y: h * (0.25 + 0.28 * light + 0.08 * Math.cos((2 + light) * t)) - r,
        };
      }),
    [light, w, h, r],
  );
  return (
    <Moving keyframes={way} seconds={LOOP_SECONDS} fps={SLOW_FPS}>
      <Hue start={1.7 * light} r={r} />
    </Moving>
  );
}

function Hue({ start, r }: { start: number; r: number }) {
  // A new colour each second is so close to the last that no step is visible.
  const seconds = useBeat(1);
  return (
    <Pool color={hueAt(start + (HUES.length * seconds) / LOOP_SECONDS)} opacity={LIGHT} r={r} />
  );
}
