import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { type Draw, parkMiller } from '@/model/draws';
import { Band, Light } from '../Gradients';
import { raysPath } from '../raysPath';
import type { AuraRecipe } from './auraRecipes';

export type AuraLook = {
  readonly w: number;
  readonly h: number;
  /** Where the header's buttons begin. */
  readonly top: number;
  readonly accent: string;
  readonly background: string;
  readonly dark: boolean;
  /** A factor for the accent's opacity: on dark backgrounds it needs more. */
  readonly boost: number;
};

const upTo = (length: number) => Array.from({ length }, (_, at) => at);

type Point = { readonly x: number; readonly y: number; readonly s: number; readonly t: number };

const scatter = (count: number, { w, h }: AuraLook, draw: Draw = parkMiller(17)): Point[] =>
  upTo(count).map(() => ({ x: draw() * w, y: draw() * h, s: draw(), t: draw() }));

/** Like `scatter`, but one point in each cell of a grid: no two overlap, and there are no gaps. */
function spread(count: number, { w, h }: AuraLook): Point[] {
  const draw = parkMiller(17);
  const columns = Math.max(1, Math.round(Math.sqrt((count * w) / h)));
  const rows = Math.ceil(count / columns);
  return upTo(columns * rows).map((at) => ({
    x: (((at % columns) + 0.2 + 0.6 * draw()) * w) / columns,
    y: ((Math.floor(at / columns) + 0.2 + 0.6 * draw()) * h) / rows,
    s: draw(),
    t: draw(),
  }));
}

const degrees = (radians: number) => (radians * 180) / Math.PI;

const rows = ({ w, h }: AuraLook, pitch: number) =>
  upTo(Math.ceil(h / pitch))
    .map((row) => `M0 ${row * pitch}H${w}`)
    .join('');

const columns = ({ w, h }: AuraLook, pitch: number) =>
  upTo(Math.ceil(w / pitch))
    .map((column) => `M${column * pitch} 0V${h}`)
    .join('');

const SPRINKLES = ['#F472B6', '#60A5FA', '#FACC15', '#34D399', '#FB923C'];

const HEART =
  'M0 2.6C-1.4 -1.8 -7.8 -1.6 -7.6 3.6C-7.4 7.4 -2.6 9.8 0 12.8C2.6 9.8 7.4 7.4 7.6 3.6C7.8 -1.6 1.4 -1.8 0 2.6Z';

const dot = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;

/** A paw print around the origin. */
export const PAW = [
  'M0 -2.4C3.2 -2.4 7 2 6.4 5C5.8 7.6 3 6.6 0 6.2C-3 6.6 -5.8 7.6 -6.4 5C-7 2 -3.2 -2.4 0 -2.4Z',
  ...[
    [-7.8, -3.4],
    [-3, -7.8],
    [3, -7.8],
    [7.8, -3.4],
  ].map(([x = 0, y = 0]) => dot(x, y, 2.5)),
].join('');

/** The rays are drawn once with each of these widths, which makes their edges soft. */
const PENUMBRA = [1.5, 1.3, 1.1, 0.9, 0.7, 0.5];

/** Each layer draws into an SVG of the window's size, `w` by `h`. */
export const AURA_LAYERS: Readonly<Record<AuraRecipe | 'fade', (look: AuraLook) => ReactNode>> = {
  fade: ({ w, top, background }) => (
    <Band
      y={0}
      width={w}
      height={top + 150}
      stops={[
        [0.35, background, 1],
        [1, background, 0],
      ]}
    />
  ),

  glow: ({ w, h, accent, boost }) => (
    <Light color={accent} opacity={0.14 * boost} x={0.85 * w} y={0.05 * h} r={1.1 * w} />
  ),

  stars: (look) => {
    const { w, h, accent, dark } = look;
    return (
      <>
        {scatter(70, look).map(({ x, y, s, t }) => (
          <Circle
            key={x}
            cx={x}
            cy={y}
            r={s > 0.9 ? 2.4 : 1.2}
            fill={dark ? '#FFFFFF' : accent}
            fillOpacity={dark ? 0.1 + 0.12 * t : 0.1 + 0.14 * t}
          />
        ))}
        <Light color="#EC4899" opacity={dark ? 0.12 : 0.07} x={0.2 * w} y={0.7 * h} r={0.5 * w} />
      </>
    );
  },

  grid: (look) => (
    <G stroke={look.accent} strokeOpacity={0.07 * look.boost}>
      <Path d={rows(look, 28)} />
      <Path d={columns(look, 28)} />
    </G>
  ),

  crt: (look) => {
    const { w, h, accent, dark } = look;
    return (
      <>
        <Path d={rows(look, 4)} stroke={accent} strokeOpacity={dark ? 0.07 : 0.03} />
        <Light color={accent} opacity={dark ? 0.14 : 0.04} x={0.5 * w} y={0.4 * h} r={0.7 * h} />
      </>
    );
  },

  /** A football pitch, mown in stripes. */
  stripes: ({ w, h, accent, boost }) =>
    upTo(Math.ceil(h / 60))
      .filter((at) => at % 2 === 1)
      .map((at) => (
        <Band
          key={at}
          y={60 * at - 12}
          width={w}
          height={84}
          stops={[
            [0, accent, 0],
            [0.3, accent, 0.05 * boost],
            [0.7, accent, 0.05 * boost],
            [1, accent, 0],
          ]}
        />
      )),

  scan: (look) => (
    <>
      <Path d={rows(look, 3)} stroke="#FFFFFF" strokeOpacity={0.025} />
      <Band
        y={0.3 * look.h - 10}
        width={look.w}
        height={22}
        stops={[
          [0, '#EF4444', 0],
          [0.5, '#EF4444', 0.09],
          [1, '#EF4444', 0],
        ]}
      />
    </>
  ),

  sprinkles: (look) =>
    spread(60, look).map(({ x, y, s, t }) => (
      <Rect
        key={x}
        x={-6.5}
        y={-2.1}
        width={13}
        height={4.2}
        rx={2.1}
        fill={SPRINKLES[Math.floor(SPRINKLES.length * s)]}
        fillOpacity={look.dark ? 0.2 : 0.34}
        transform={`translate(${x} ${y}) rotate(${degrees(t * Math.PI)})`}
      />
    )),

  rays: ({ w, h, dark }) => (
    <G fill={dark ? '#FFE14F' : '#FFFFFF'} fillOpacity={(dark ? 0.06 : 0.2) / PENUMBRA.length}>
      {PENUMBRA.map((width) => (
        <Path
          key={width}
          d={raysPath(0.5 * w, 0.08 * h, 1.4 * Math.max(w, h), 20, (width * Math.PI) / 20)}
        />
      ))}
    </G>
  ),

  waves: ({ w, h, accent, boost }) => (
    <>
      <Band
        y={0.6 * h}
        width={w}
        height={0.4 * h}
        stops={[
          [0, accent, 0],
          [1, accent, 0.12 * boost],
        ]}
      />
      <G
        fill="none"
        stroke={accent}
        strokeOpacity={0.11 * boost}
        strokeWidth={1.6}
        strokeLinecap="round"
      >
        {upTo(5).map((line) => (
          <Path
            key={line}
            d={`M-10 ${0.72 * h + 26 * line}${'q10 -10 20 0t20 0'.repeat(Math.ceil((w + 50) / 40))}`}
          />
        ))}
      </G>
    </>
  ),

  sunset: ({ w, h, dark }) => (
    <Band
      y={0.45 * h}
      width={w}
      height={0.55 * h}
      stops={[
        [0, '#FB923C', 0],
        [0.5, '#FB923C', dark ? 0.16 : 0.14],
        [1, '#DC2626', dark ? 0.14 : 0.09],
      ]}
    />
  ),

  dots: ({ w, h, accent, boost }) => (
    <Path
      d={upTo(Math.ceil(h / 34))
        .flatMap((row) =>
          upTo(Math.ceil(w / 34)).map((column) => dot(34 * column + (row % 2) * 17, 34 * row, 2)),
        )
        .join('')}
      fill={accent}
      fillOpacity={0.08 * boost}
    />
  ),

  hearts: (look) => (
    <G fill={look.accent} fillOpacity={0.09 * look.boost}>
      {spread(24, look).map(({ x, y, s, t }) => (
        <Path
          key={x}
          d={HEART}
          transform={`translate(${x} ${y}) rotate(${degrees((t - 0.5) * 0.6)}) scale(${0.9 + 0.9 * s})`}
        />
      ))}
    </G>
  ),

  paws: ({ w, h, accent, boost }) => (
    <G fill={accent} fillOpacity={0.08 * boost}>
      {upTo(14).map((print) => (
        <Path
          key={print}
          d={PAW}
          transform={`translate(${w * (0.2 + 0.12 * (print % 2)) + 18 * print} ${0.95 * h - 56 * print}) rotate(${degrees(0.5)}) scale(1.2)`}
        />
      ))}
    </G>
  ),

  pinstripes: (look) => (
    <Path d={columns(look, 22)} stroke={look.accent} strokeOpacity={0.05 * look.boost} />
  ),
};
