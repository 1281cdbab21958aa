// The gems that are cut into facets.

import { Path } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { brilliantCut, type Facet, facet, outlineOf, stepCut, type Tones } from './facets';
import { Depth, Gilded, Sparkle } from './gemParts';

const Facets = ({ of }: { of: readonly Facet[] }) =>
  // A stroke in the same colour closes the gap that anti-aliasing leaves between two facets.
  of.map(({ d, fill }) => (
    <Path key={d} d={d} fill={fill} stroke={fill} strokeWidth={0.4} strokeLinejoin="round" />
  ));

const BLUE: Tones = ['#0B1B5E', '#1E40AF', '#2F62E8', '#93C5FD', '#F1F6FF'];

const SAPPHIRE_EDGE = 'M22 8H78L96 30L50 86L4 30Z';
/** A brilliant from the side: the crown above the girdle, and the point below. */
const SAPPHIRE: readonly Facet[] = [
  facet(BLUE, 0.62, [4, 30], [22, 8], [30, 30]),
  facet(BLUE, 0.88, [22, 8], [36, 8], [30, 30]),
  facet(BLUE, 0.98, [36, 8], [50, 30], [30, 30]),
  facet(BLUE, 0.74, [36, 8], [64, 8], [50, 30]),
  facet(BLUE, 0.55, [64, 8], [70, 30], [50, 30]),
  facet(BLUE, 0.42, [64, 8], [78, 8], [70, 30]),
  facet(BLUE, 0.3, [78, 8], [96, 30], [70, 30]),
  facet(BLUE, 0.28, [4, 30], [18, 30], [50, 86]),
  facet(BLUE, 0.52, [18, 30], [30, 30], [50, 86]),
  facet(BLUE, 0.84, [30, 30], [41, 30], [50, 86]),
  facet(BLUE, 0.4, [41, 30], [50, 30], [50, 86]),
  facet(BLUE, 0.66, [50, 30], [59, 30], [50, 86]),
  facet(BLUE, 0.22, [59, 30], [70, 30], [50, 86]),
  facet(BLUE, 0.36, [70, 30], [82, 30], [50, 86]),
  facet(BLUE, 0.08, [82, 30], [96, 30], [50, 86]),
];

export const Sapphire = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={SAPPHIRE} />
        <Depth d={SAPPHIRE_EDGE} glow="#7DB4FF" />
        <Path d="M4 30H96" stroke="#DBEAFE" strokeOpacity={0.55} strokeWidth={0.8} />
        <PenStroke d={SAPPHIRE_EDGE} stroke={gold} strokeWidth={2.2} />
        <Sparkle x={40} y={17} r={7} />
        <Sparkle x={61} y={55} r={4} />
      </>
    )}
  </Gilded>
);

const GREEN: Tones = ['#01251A', '#03543D', '#068A63', '#2FCF96', '#D2FCE8'];
const EMERALD_CUT = [
  [31, 5],
  [69, 5],
  [87, 23],
  [87, 77],
  [69, 95],
  [31, 95],
  [13, 77],
  [13, 23],
] as const;
const EMERALD = stepCut(EMERALD_CUT, [50, 50], [1, 0.86, 0.7, 0.5, 0], GREEN);

export const Emerald = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={EMERALD} />
        <Depth d={outlineOf(EMERALD_CUT)} glow="#5CFFC4" />
        <Path d="M40 27H52L32 62V36Z" fill="#FFFFFF" fillOpacity={0.22} />
        <Path d="M57 27H61L32 78V71Z" fill="#FFFFFF" fillOpacity={0.12} />
        <PenStroke d={outlineOf(EMERALD_CUT)} stroke={gold} strokeWidth={2.6} />
        <Sparkle x={29} y={22} r={8} />
        <Sparkle x={72} y={80} r={4} />
      </>
    )}
  </Gilded>
);

const RED: Tones = ['#3A0213', '#850927', '#D0103A', '#F63E63', '#FFB8C7'];
const PEAR = [
  [50, 3],
  [57.5, 15],
  [66, 26],
  [74, 37.5],
  [80, 50],
  [82, 63],
  [78.5, 76],
  [70, 87],
  [58, 93.4],
  [42, 93.4],
  [30, 87],
  [21.5, 76],
  [18, 63],
  [20, 50],
  [26, 37.5],
  [34, 26],
  [42.5, 15],
  [46, 9],
] as const;
const RUBY = brilliantCut(PEAR, [50, 61], 0.54, RED);

export const Ruby = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={RUBY} />
        <Depth d={outlineOf(PEAR)} glow="#FF6B8A" />
        <PenStroke d={outlineOf(PEAR)} stroke={gold} strokeWidth={2.4} />
        <Sparkle x={37} y={41} r={8} />
        <Sparkle x={66} y={79} r={4} />
      </>
    )}
  </Gilded>
);

const BLACK: Tones = ['#040308', '#110F18', '#2A2638', '#6C6488', '#F4EFFF'];
const SHARD = [
  [38, 7],
  [58, 12],
  [76, 25],
  [86, 44],
  [89, 63],
  [73, 80],
  [55, 93],
  [35, 84],
  [15, 70],
  [14, 50],
  [20, 31],
  [29, 18],
] as const;
const OBSIDIAN = brilliantCut(SHARD, [48, 47], 0.5, BLACK);

/** Volcanic glass, mended with gold. */
export const Obsidian = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={OBSIDIAN} />
        <Depth d={outlineOf(SHARD)} glow="#8B7BD8" />
        <PenStroke d="M15 56Q28 46 41 54T62 49T87 56" stroke={gold} strokeWidth={2.8} />
        <PenStroke d="M41 54Q44 66 36 83M62 49Q68 36 58 13" stroke={gold} strokeWidth={1.7} />
        <PenStroke d="M42 66Q54 62 73 79" stroke={gold} strokeWidth={1.2} />
        <PenStroke d={outlineOf(SHARD)} stroke={gold} strokeWidth={2.6} />
        <Sparkle x={34} y={30} r={8} />
        <Sparkle x={76} y={67} r={4} />
      </>
    )}
  </Gilded>
);
