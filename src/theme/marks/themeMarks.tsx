import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { BANANA, bothSides, frill, LINKS, patches, sparkle, WAVE } from './markShapes';
import { PenStroke } from './PenStroke';
import { circle } from './pathShapes';

export type MarkLook = {
  /** The colour of lines and solid shapes. */
  readonly ink: string;
  /** The colour of what is cut out of them, and of gaps between overlapping shapes. */
  readonly paper: string;
  /** The stroke width of the wave. */
  readonly sw: number;
};

const BOW_TAILS = bothSides('M38 14C35 22 30 28 23 32L30 33L32.5 38.5C37 32 39.5 24 41 16Z');
const BOW_LOOPS = bothSides(
  'M38 13C31 -3 20 -7 13.5 -4.5C7.5 -2 9 24 14.5 27C21 29.5 31 22 38 13Z',
);
const BOW_FOLDS = bothSides('M31 11.5C27 8.5 23.5 7.5 19.5 7.5M30.5 15C27.5 16.5 25 17 22 17');
const MOUSTACHE = bothSides('M38 10C42 3 52 2 58.5 9S69 17 73 6C78 18 70 28.5 59 27S44 21 38 21Z');
const WINGS = bothSides(
  'M38 12C42 10 45 6 47 1C58 -3 70 0 76 8C71 9 68 14 69 21C64 17 58 18 55 25C51 20 46 20 43 24Q40.5 26 38 30Z',
);
const CANE = 'M4 22C9 14 15 13 21 19S34 24 40 15L47 4C51 -3 58 -7 64 -4C71 0 71 8 66 13';
const DOLLAR =
  'M70.1 20.1C69.5 19.1 68.4 18.5 67 18.5C65.2 18.5 64 19.4 64 20.7C64 23.8 70.1 22.2 70.1 25.3C70.1 26.7 68.8 27.6 67 27.6C65.5 27.6 64.4 27 63.8 26M67 16.8V29.3';

const DOUGH = '#E9B77E';
/** Strokes on the icing, by colour. */
const SPRINKLES = {
  '#F472B6': 'M11.7 4.8L14.3 6.3M29.1 16.7L31.9 17.7M14.5 19L17.5 21',
  '#FACC15': 'M19.6 2.5L22.4 1.5M20.7 20.5L21.3 23.5',
  '#60A5FA': 'M28.2 4.7L29.8 7.3M14 10.5H17M28.5 10L30 12.6',
  '#FFFFFF': 'M10.5 17.1L12.5 14.9M25 20.8L27.5 19.3M24.5 5.5L26 8',
};

/**
 * The drawings that replace the squiggle in themes. Most turn its wave into something else. Each is drawn in a
 * space 76 wide, with the wave's axis at 16.4 and room above it.
 */
export const THEME_MARKS = {
  progress: ({ ink, sw }) => (
    <>
      <PenStroke d="M4 16H72" stroke={ink} strokeOpacity={0.3} strokeWidth={0.62 * sw} />
      <PenStroke d="M4 16H45" stroke={ink} strokeWidth={0.62 * sw} />
      <Circle cx={46} cy={16} r={0.78 * sw} fill={ink} />
    </>
  ),
  bow: ({ ink, paper, sw }) => (
    <>
      <PenStroke
        d="M1.1 16.4C4.5 12 8 10.5 12 10.5M64 22.4C69 22 72.4 18.6 73.8 14.6"
        stroke={ink}
        strokeWidth={0.4 * sw}
      />
      <Path d={BOW_TAILS} fill={ink} stroke={paper} strokeWidth={1.6} strokeLinejoin="round" />
      <Path d={BOW_LOOPS} fill={ink} stroke={paper} strokeWidth={1.6} />
      <PenStroke d={BOW_FOLDS} stroke={paper} strokeWidth={1.8} />
      <Rect
        x={32.4}
        y={6.4}
        width={11.2}
        height={13.6}
        rx={4.6}
        fill={ink}
        stroke={paper}
        strokeWidth={1.8}
      />
    </>
  ),
  snake: ({ ink, paper }) => (
    <>
      <Path d="M3 23H15V9H28V23H41V9H54" fill="none" stroke={ink} strokeWidth={7.5} />
      <Path d="M50 3.5H63V14.5H50ZM69 6.5H74V11.5H69Z" fill={ink} />
      <Path d="M56.5 6H60V9.5H56.5Z" fill={paper} />
    </>
  ),
  chain: ({ ink, paper }) => (
    <>
      {LINKS.map(({ x, y, degrees }, i) => (
        <Ellipse
          key={x}
          rx={i % 2 === 0 ? 6.2 : 4.4}
          ry={i % 2 === 0 ? 4.8 : 0.3}
          fill="none"
          stroke={ink}
          strokeWidth={2.9}
          transform={`translate(${x} ${y}) rotate(${degrees})`}
        />
      ))}
      <Circle cx={67} cy={23} r={9.5} fill={ink} />
      <PenStroke d={DOLLAR} stroke={paper} strokeWidth={1.9} />
    </>
  ),
  banana: ({ ink, paper }) => (
    <G transform="rotate(-14 38 14)">
      <Path d={BANANA} fill={ink} stroke={ink} strokeWidth={2.4} strokeLinejoin="round" />
      <PenStroke d="M13 6.5C20 20 40 25 58 11" stroke={paper} strokeWidth={2} />
    </G>
  ),
  cursor: ({ ink, sw }) => (
    <>
      <PenStroke d="M3 18C9 10 15 10 21 16S33 22 39 14" stroke={ink} strokeWidth={0.8 * sw} />
      <PenStroke d="M53 24H70" stroke={ink} strokeWidth={0.62 * sw} />
    </>
  ),
  boomerang: ({ ink, paper }) => (
    <>
      <G transform="rotate(-10 39 12)">
        <Path
          d="M5 21L30 -2Q39 -10 48 -2L73 21C79 27 72 34.5 65.5 29.5L44.5 13.5Q39 9.5 33.5 13.5L12.5 29.5C6 34.5 -1 27 5 21Z"
          fill={ink}
        />
        <PenStroke d="M15 11L22 21M63 11L56 21" stroke={paper} strokeWidth={2.6} />
      </G>
      <PenStroke
        d="M2 8Q6 1 13 -5M5 -6Q9 -12 16 -16"
        stroke={ink}
        strokeOpacity={0.55}
        strokeWidth={3}
      />
    </>
  ),
  cat: ({ ink, paper, sw }) => (
    <>
      <PenStroke d="M9 13C-1 11 -2 0 4 -4Q9 -7 11 -2" stroke={ink} strokeWidth={0.42 * sw} />
      <PenStroke
        d="M8 14.6C12 9.6 17 11.4 21.6 16.4S32.6 24.3 38.9 16.4 51.5 8.5 57.8 16.4"
        stroke={ink}
        strokeWidth={0.9 * sw}
      />
      <Path
        d="M50 13C48.6 5 49.4 -2 51.4 -8.4L59.4 -2Q63 -2.8 66.6 -2L74.6 -8.4C76.6 -2 77.4 5 76 13C74.8 21 69.4 24.4 63 24.4S51.2 21 50 13Z"
        fill={ink}
        stroke={paper}
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Path d={circle([57.4, 9], 2.2) + circle([68.6, 9], 2.2)} fill={paper} />
      <PenStroke d="M60 15Q61.5 17.4 63 15Q64.5 17.4 66 15" stroke={paper} strokeWidth={1.7} />
    </>
  ),
  moustache: ({ ink }) => <Path d={MOUSTACHE} fill={ink} />,
  ball: ({ ink, paper, sw }) => (
    <>
      <PenStroke
        d="M3 21C8 10 13 6 20 12S31 25 39 18"
        stroke={ink}
        strokeOpacity={0.6}
        strokeWidth={0.42 * sw}
        strokeDasharray="0.1 9"
      />
      <Circle cx={59} cy={10} r={15.5} fill={paper} stroke={ink} strokeWidth={2.8} />
      <Path
        d={patches([59, 10], 15.5)}
        fill={ink}
        stroke={ink}
        strokeWidth={1.4}
        strokeLinejoin="round"
      />
    </>
  ),
  sparkles: ({ ink, sw }) => (
    <>
      <PenStroke d="M25 19C30 12 35 12 40 17S50 22 55 16" stroke={ink} strokeWidth={0.62 * sw} />
      <Path d={sparkle([9, 10], 12) + sparkle([68, 4], 10) + sparkle([70, 25], 6)} fill={ink} />
    </>
  ),
  surfer: ({ ink, paper, sw }) => (
    <>
      <PenStroke d={WAVE} stroke={ink} strokeWidth={sw} />
      <Path
        d="M32 3.4C40 7.6 56 5.4 66 -3.6C54 -4.4 40 -3 32 3.4Z"
        fill={ink}
        stroke={paper}
        strokeWidth={1.8}
      />
      <Circle cx={52} cy={-19} r={4} fill={ink} />
      <PenStroke
        d="M50 -12.5L46.5 -7L41.5 -3M46.5 -7L54 -7.5L56 -2M38 -13.5L50 -12.5L61 -16"
        stroke={ink}
        strokeWidth={3.6}
      />
    </>
  ),
  bat: ({ ink, paper }) => (
    <>
      <Path d={WINGS} fill={ink} />
      <Path
        d="M31 13L31.5 1L37 5.5H39L44.5 1L45 13Q44 20 38 20T31 13Z"
        fill={ink}
        stroke={paper}
        strokeWidth={1.4}
      />
      <Path d={circle([35, 11.5], 1.6) + circle([41, 11.5], 1.6)} fill={paper} />
    </>
  ),
  candy: ({ ink, paper, sw }) => (
    <>
      <PenStroke d={CANE} stroke={ink} strokeWidth={0.75 * sw} />
      <Path d={CANE} fill="none" stroke={paper} strokeWidth={0.5 * sw} strokeDasharray="3.4 5.6" />
    </>
  ),
  target: ({ ink, sw }) => (
    <>
      <PenStroke
        d="M3 21C8 10 13 6 20 12S29 23 36 18"
        stroke={ink}
        strokeOpacity={0.6}
        strokeWidth={0.42 * sw}
        strokeDasharray="0.1 9"
      />
      <Circle cx={59} cy={10} r={12.5} fill="none" stroke={ink} strokeWidth={0.3 * sw} />
      <PenStroke d="M59 -8V2M59 18V28M41 10H51M67 10H77" stroke={ink} strokeWidth={0.28 * sw} />
      <Circle cx={59} cy={10} r={4.4} fill="#EF4444" />
    </>
  ),
  donut: ({ ink, paper }) => (
    <G transform="translate(-4 -3) scale(1.3)">
      <Circle cx={21} cy={12} r={14.6} fill={DOUGH} />
      <Path d={frill([21, 12], 11.8, 7)} fill={ink} />
      <Circle cx={21} cy={12} r={5.4} fill={DOUGH} />
      <Circle cx={21} cy={12} r={4} fill={paper} />
      {Object.entries(SPRINKLES).map(([colour, d]) => (
        <PenStroke key={colour} d={d} stroke={colour} strokeWidth={1.8} />
      ))}
    </G>
  ),
  rocket: ({ ink, paper }) => (
    <>
      <Circle cx={39} cy={18.5} r={3.6} fill={ink} fillOpacity={0.75} />
      <Circle cx={30} cy={22} r={2.8} fill={ink} fillOpacity={0.5} />
      <Circle cx={22.5} cy={24.5} r={2} fill={ink} fillOpacity={0.35} />
      <Path d={sparkle([14, 8], 5.4) + sparkle([27, -2], 3.6)} fill={ink} fillOpacity={0.8} />
      <G transform="translate(62 5) rotate(-28) scale(1.15)">
        <Path
          d="M-10 -5.5H4C9 -5.5 13 -2.5 15 0C13 2.5 9 5.5 4 5.5H-10ZM-6 -5.5L-13 -11V-5.5ZM-6 5.5L-13 11V5.5Z"
          fill={ink}
        />
        <Circle cx={4} cy={0} r={2.6} fill={paper} />
        <Path d="M-11 -4C-15 -4 -17 -1.5 -20 0C-17 1.5 -15 4 -11 4Z" fill="#F97316" />
      </G>
    </>
  ),
} satisfies Readonly<Record<string, (look: MarkLook) => ReactNode>>;
