import { G, Path } from 'react-native-svg';
import { type AreaId, PLACES } from '@/model/game/places';
import { StillSvg } from '@/theme/marks/StillSvg';
import { inked, line, oval, type Shape, Shapes } from '../art/Shapes';

export const MAP_H = 350;

type Look = {
  readonly land: string;
  readonly blobs: string;
  readonly trail: string;
  /** The plants and stones scattered over the land, each drawn around 0, 0. */
  readonly growth: readonly (readonly Shape[])[];
};

const tuft = (colour: string) => [line('M-5 0L-7 -6M0 0V-8M5 0L7 -6', colour, 2.2)];
const flower = (colour: string) => [
  line('M0 0V-5', '#2F5526', 1.8),
  [oval(0, -8, 3.2), colour] as const,
  [oval(0, -8, 1.2), '#FFF3C4'] as const,
];

const LOOKS: Readonly<Record<AreaId, Look>> = {
  squiggleshire: {
    land: '#4C7F3F',
    blobs: '#5F9950',
    trail: '#E2C98F',
    growth: [tuft('#2F5F2A'), flower('#F9A8D4'), tuft('#7DB85C'), flower('#FDE047')],
  },
  spooky: {
    land: '#2E2440',
    blobs: '#43345C',
    trail: '#A08E6B',
    growth: [
      tuft('#6D5A8C'),
      [inked('M-5 0V-8C-5 -14 5 -14 5 -8V0Z', '#77718C'), line('M0 -10V-5M-2 -8H2', '#3B3450')],
      tuft('#57467A'),
      [inked('M-2 0V-5H2V0Z', '#E7DFC8'), inked('M-7 -5C-6 -13 6 -13 7 -5Z', '#B4456B')],
    ],
  },
  frost: {
    land: '#9DB8CC',
    blobs: '#C7DCEA',
    trail: '#FFFFFF',
    growth: [
      [inked('M0 -22L7 -8H4L9 0H-9L-4 -8H-7Z', '#5E8FA8'), ['M0 -22L4 -13H-4Z', '#FFFFFF']],
      tuft('#7F9FB5'),
      [inked('M-8 0C-8 -7 8 -7 8 0Z', '#FFFFFF')],
      tuft('#E6F3FA'),
    ],
  },
  star: {
    land: '#1F2A5A',
    blobs: '#31407D',
    trail: '#E9D98B',
    growth: [
      [[oval(0, -4, 1.5), '#FFFFFF']],
      [['M0 -10L1.5 -5.5L6 -4L1.5 -2.5L0 2L-1.5 -2.5L-6 -4L-1.5 -5.5Z', '#FDF3B8']],
      [inked('M-4 0L-3 -10L1 -14L4 -8L4 0Z', '#8B7CF6')],
      [[oval(0, -4, 1.1), '#C7D2FE']],
    ],
  },
};

/** The land of an area, without its places. */
export function Land({ area, width }: { area: AreaId; width: number }) {
  const { land, blobs, trail, growth } = LOOKS[area];
  const points = PLACES.filter((place) => place.area === area).map(
    ({ x, y }) => [x * width, y * MAP_H + 20] as const,
  );
  const path = points.map(([x, y], index) => {
    const [fromX, fromY] = points[index - 1] ?? [x, y];
    return index === 0
      ? `M${x} ${y}`
      : `Q${(fromX + x) / 2 + 18} ${(fromY + y) / 2 - 18} ${x} ${y}`;
  });
  return (
    <StillSvg width={width} height={MAP_H}>
      <Path d={`M0 0H${width}V${MAP_H}H0Z`} fill={land} />
      {scattered(16, 97, 61, width).map(([x, y], index) => (
        <Path
          key={x}
          d={oval(x, y, 26 + (index % 3) * 12, 11 + (index % 2) * 6)}
          fill={blobs}
          fillOpacity={0.6}
        />
      ))}
      <Path
        d={path.join('')}
        fill="none"
        stroke="#00000030"
        strokeWidth={13}
        strokeLinecap="round"
      />
      <Path d={path.join('')} fill="none" stroke={trail} strokeWidth={9} strokeLinecap="round" />
      <Path
        d={path.join('')}
        fill="none"
        stroke="#00000033"
        strokeWidth={2}
        strokeLinecap="round"
        strokeDasharray="1 9"
      />
      {scattered(30, 37, 53, width)
        .filter(([x, y]) => points.every(([px, py]) => Math.hypot(px - x, py - y) > 46))
        .map(([x, y], index) => (
          <G key={`${x} ${y}`} transform={`translate(${x} ${y})`}>
            <Shapes of={growth[index % growth.length] ?? []} />
          </G>
        ))}
    </StillSvg>
  );
}

/** Positions that look random but are the same in each render. */
const scattered = (count: number, across: number, down: number, width: number) =>
  Array.from(
    { length: count },
    (_, i) =>
      [(((i * across) % 100) / 100) * width, (((i * down + 7) % 100) / 100) * MAP_H] as const,
  );
