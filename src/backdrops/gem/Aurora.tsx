import { useMemo } from 'react';
import { film } from '@/ui/motion/film';
import { Moving } from '../moving/Moving';
import { RATE } from '../moving/movingProps';
import { useBeat } from '../moving/useBeat';
import type { Size } from '../size';
import { LOOP, PICTURES } from './loop';
import { Pool } from './Pool';

const HUES = ['#A78BFA', '#5EEAD4', '#F9A8D4', '#93C5FD', '#FDE68A'];
/** More would drown the words over it. */
const LIGHT = 0.26;

const HUE_SECONDS = LOOP / HUES.length;
const hueAt = (place: number) => HUES[place % HUES.length] ?? '';

/** The northern lights in an opal. */
export const Aurora = (size: Size) =>
  [0, 1, 2].map((light) => <AuroraLight key={light} light={light} {...size} />);

const COMES = film(1, (progress) => ({ opacity: progress }));
const GOES = film(1, (progress) => ({ opacity: 1 - progress }));

function AuroraLight({ light, w, h }: Size & { light: number }) {
  const r = 0.6 * w;
  const way = useMemo(
    () =>
      film(PICTURES, (progress) => {
        const t = 2 * Math.PI * progress;
        return {
          x: w * (0.5 + 0.4 * Math.sin((1 + light) * t + 2 * light)) - r,
          y: h * (0.25 + 0.28 * light + 0.08 * Math.cos((2 + light) * t)) - r,
        };
      }),
    [light, w, h, r],
  );

  // Two still lights, of which one fades in over the other, make every colour between theirs.
  const start = 1.7 * light;
  const ahead = start % 1;
  const beat = useBeat(HUE_SECONDS, HUE_SECONDS * (1 - ahead));
  const hue = Math.floor(start) + beat;
  const fade = { seconds: HUE_SECONDS, ahead: beat === 0 ? ahead : 0, rate: 4, beat };
  return (
    <Moving film={way} seconds={LOOP} rate={RATE} style={{ width: 2 * r, height: 2 * r }}>
      <Moving film={GOES} {...fade}>
        <Pool color={hueAt(hue)} opacity={LIGHT} r={r} />
      </Moving>
      <Moving film={COMES} {...fade}>
        <Pool color={hueAt(hue + 1)} opacity={LIGHT} r={r} />
      </Moving>
    </Moving>
  );
}
