import { useId, useMemo } from 'react';
import Svg, { Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { parkMiller } from '@/model/draws';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { Moving } from '../moving/Moving';
import { useBeat } from '../moving/useBeat';
import { Still } from '../Still';
import type { Size } from '../size';

/** Veins of gold through black glass, along which a gleam runs now and then. */
export function Veins({ w, h }: Size) {
  const d = useMemo(() => veinsPath(w, h), [w, h]);
  const beat = useBeat(WAY_SECONDS);
  return (
    <>
      <Still w={w} h={h}>
        <Path d={d} fill="none" stroke="#D4AF37" strokeOpacity={0.22} strokeWidth={1.4} />
      </Still>
      {Array.from({ length: STRIPS + 1 }, (_, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: A strip is what it is by its place.
        <GleamingStrip key={at} d={d} at={at} beat={beat} w={w} h={h} />
      ))}
    </>
  );
}

/** Smooth curves (`S`): each continues in the direction of the one before, so that no vein has a corner. */
function veinsPath(w: number, h: number): string {
  const draw = parkMiller(5);
  return Array.from({ length: 5 }, (_, vein) => {
    const middle = h * (0.1 + 0.2 * vein + 0.08 * draw());
    let x = -60;
    let path = `M${x} ${middle}`;
    while (x < w + 60) {
      const bend = x + 25 + 25 * draw();
      const next = bend + 25 + 25 * draw();
      path += `S${bend} ${middle + 44 * (draw() - 0.5)} ${next} ${middle + 44 * (draw() - 0.5)}`;
      x = next;
    }
    return path;
  }).join('');
}

/** How long the gleam takes from beyond one edge to beyond the other: three times the window's width. */
const WAY_SECONDS = 10;
const STRIPS = 20;
/** From the moment one strip is brightest until the next one is. */
const STEP_SECONDS = WAY_SECONDS / 3 / STRIPS;
/** From the middle of the gleam to its end, in strips. */
const HALF_GLEAM = 4;

/**
 * Each strip's keyframes include the pauses before and after it lights up, so that all animations start and
 * end together: if each did so by itself, the browser would have work in every frame.
 */
const STEPS = STRIPS + 2 * HALF_GLEAM;
const LIGHTS = Array.from({ length: STRIPS + 1 }, (_, at) =>
  makeKeyframes(STEPS, (progress) => ({
    opacity: Math.max(0, 1 - Math.abs(STEPS * progress - at - HALF_GLEAM) / HALF_GLEAM),
  })),
);

type StripProps = Size & { d: string; at: number; beat: number };

/**
 * The veins in one strip of the window, bright in its middle and fading to both sides. Lit one after the
 * other, the strips look like one moving gleam, though only their opacity changes and none is redrawn.
 */
function GleamingStrip({ d, at, beat, w, h }: StripProps) {
  const id = useId();
  const width = (2 * w) / STRIPS;
  const left = (at * w) / STRIPS - width / 2;
  return (
    <Moving
      keyframes={LIGHTS[at] ?? []}
      beat={beat}
      // The gleam starts a whole width before the window.
      delaySeconds={(STRIPS - 2 * HALF_GLEAM) * STEP_SECONDS}
      seconds={STEPS * STEP_SECONDS}
      fps={30}
      style={{ left }}
    >
      <Svg width={width} height={h} viewBox={`${left} 0 ${width} ${h}`}>
        <Defs>
          <LinearGradient id={id} gradientUnits="userSpaceOnUse" x1={left} x2={left + width}>
            <Stop offset="0" stopColor="#FFF3B0" stopOpacity={0} />
            <Stop offset="0.5" stopColor="#FFF3B0" stopOpacity={0.25} />
            <Stop offset="1" stopColor="#FFF3B0" stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <G fill="none" stroke={`url(#${id})`}>
          <Path d={d} strokeWidth={10} strokeOpacity={0.12} />
          <Path d={d} strokeWidth={6} strokeOpacity={0.2} />
          <Path d={d} strokeWidth={3} />
        </G>
      </Svg>
    </Moving>
  );
}
