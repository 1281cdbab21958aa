import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { bothSides, frill, LINKS, patches, sparkle, WAVE, WAVE_START } from './markShapes';
import { PenStroke } from './PenStroke';
import { circle } from './pathShapes';

export type MarkLook = {
  /** Of lines and solid shapes. */
  readonly ink: string;
  /** Of what is cut out of them, and of the gap between two that overlap. */
  readonly paper: string;
  /** How wide the wave is drawn. */
  readonly sw: number;
};

const BOW_TAILS = bothSides('M35 16L24 30L30.5 30L33 36L41 19Z');
const BOW_LOOPS = bothSides('M38 14C31 -4 13 -5 13 6S30 21 38 14Z');
const MOUSTACHE = bothSides('M38 13C43 7 52 7 57 13S68 21 73 12C75 19 69 26 60 24S46 19 38 20Z');
const WINGS = bothSides(
  'M38 12C42 10 45 6 47 1C58 -3 70 0 76 8C71 9 68 14 69 21C64 17 58 18 55 25C51 20 46 20 43 24Q40.5 26 38 30Z',
);
const CANE = 'M4 22C9 14 15 13 21 19S34 24 40 15L47 4C51 -3 58 -7 64 -4C71 0 71 8 66 13';
const DOLLAR =
  'M70.1 20.1C69.5 19.1 68.4 18.5 67 18.5C65.2 18.5 64 19.4 64 20.7C64 23.8 70.1 22.2 70.1 25.3C70.1 26.7 68.8 27.6 67 27.6C65.5 27.6 64.4 27 63.8 26M67 16.8V29.3';

const DOUGH = '#E9B77E';
/** Colour by colour, as strokes on the icing. */
const SPRINKLES = {
  '#F472B6': 'M11.7 4.8L14.3 6.3M29.1 16.7L31.9 17.7M14.5 19L17.5 21',
  '#FACC15': 'M19.6 2.5L22.4 1.5M20.7 20.5L21.3 23.5',
  '#60A5FA': 'M28.2 4.7L29.8 7.3M14 10.5H17M28.5 10L30 12.6',
  '#FFFFFF': 'M10.5 17.1L12.5 14.9M25 20.8L27.5 19.3M24.5 5.5L26 8',
};

/**
 * The marks that themes wear in the place of the squiggle: most of them are its wave, turned into something.
 * Each is drawn in a space 76 wide, with the wave's axis at 16.4 and room above it.
 */
export const THEME_MARKS: Readonly<Record<string, (look: MarkLook) => ReactNode>> = {
  progress: ({ ink, sw }) => (
    <>
      <PenStroke d="M3 16H73" stroke={ink} strokeOpacity={0.3} strokeWidth={0.62 * sw} />
      <PenStroke d="M3 16H46" stroke={ink} strokeWidth={0.62 * sw} />
      <Circle cx={46} cy={16} r={0.85 * sw} fill={ink} />
    </>
  ),
  bow: ({ ink, paper, sw }) => (
    <>
      <PenStroke d={WAVE} stroke={ink} strokeWidth={0.4 * sw} />
      <Path d={BOW_TAILS} fill={ink} />
      <Path d={BOW_LOOPS} fill={ink} stroke={paper} strokeWidth={1.6} />
      <Circle cx={38} cy={14} r={5.8} fill={ink} stroke={paper} strokeWidth={1.8} />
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
      {LINKS.map(({ x, y, turn }, i) => (
        <Ellipse
          key={x}
          rx={6}
          ry={i % 2 === 0 ? 4.2 : 1.2}
          fill="none"
          stroke={ink}
          strokeWidth={3}
          transform={`translate(${x} ${y}) rotate(${turn})`}
        />
      ))}
      <Circle cx={67} cy={23} r={9.5} fill={ink} />
      <PenStroke d={DOLLAR} stroke={paper} strokeWidth={1.9} />
    </>
  ),
  banana: ({ ink, paper }) => (
    <G transform="rotate(-28 38 16)">
      <Path d="M6 3C6 34 58 40 72 5C62 17 22 17 6 3Z" fill={ink} />
      <PenStroke
        d="M12 13C20 25 44 28 60 18"
        stroke={paper}
        strokeOpacity={0.4}
        strokeWidth={1.6}
      />
      <PenStroke d="M71 5L75 -2" stroke={ink} strokeWidth={4.5} />
      <Circle cx={6} cy={3} r={2.8} fill={ink} />
    </G>
  ),
  cursor: ({ ink, sw }) => (
    <>
      <PenStroke d="M3 18C9 10 15 10 21 16S33 22 39 14" stroke={ink} strokeWidth={0.8 * sw} />
      <Rect x={49} y={22} width={22} height={0.62 * sw} rx={1} fill={ink} />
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
      <PenStroke
        d="M4 14C7.4 8.5 13.7 8.5 20 16.4S32.6 24.3 38.9 16.4 51.5 8.5 57.8 16.4"
        stroke={ink}
        strokeWidth={0.85 * sw}
      />
      <PenStroke d="M4 14Q-3 4 4 -3" stroke={ink} strokeWidth={0.4 * sw} />
      <Path
        d="M52 14C51 7 51.5 0 53 -5L60.5 0.5Q64 -0.3 67.5 0.5L75 -5C76.5 0 77 7 76 14C75 21 70 24 64 24S53 21 52 14Z"
        fill={ink}
        stroke={paper}
        strokeWidth={2}
      />
      <Path d={circle([59, 10.5], 1.9) + circle([69, 10.5], 1.9)} fill={paper} />
      <PenStroke d="M61 16Q62.5 18 64 16Q65.5 18 67 16" stroke={paper} strokeWidth={1.5} />
    </>
  ),
  moustache: ({ ink }) => <Path d={MOUSTACHE} fill={ink} />,
  ball: ({ ink, paper, sw }) => (
    <>
      <PenStroke
        d={`${WAVE_START}S45 8 48 9`}
        stroke={ink}
        strokeOpacity={0.6}
        strokeWidth={0.38 * sw}
        strokeDasharray="0.1 8"
      />
      <Circle cx={63} cy={12} r={12} fill={paper} stroke={ink} strokeWidth={2.6} />
      <Path
        d={patches([63, 12], 12)}
        fill={ink}
        stroke={ink}
        strokeWidth={1.4}
        strokeLinejoin="round"
      />
    </>
  ),
  sparkles: ({ ink, sw }) => (
    <>
      <PenStroke d="M20 17C26 10 32 10 38 16S50 22 56 15" stroke={ink} strokeWidth={0.75 * sw} />
      <Path d={sparkle([8, 15], 8) + sparkle([69, 15], 8) + sparkle([61, 2], 3.5)} fill={ink} />
    </>
  ),
  surfer: ({ ink, sw }) => (
    <>
      <PenStroke d={WAVE} stroke={ink} strokeWidth={sw} />
      <PenStroke d="M40 3.2Q50 -1.2 60 1.6" stroke={ink} strokeWidth={3.4} />
      <Circle cx={50.5} cy={-16.5} r={3.6} fill={ink} />
      <PenStroke
        d="M50.2 -12.5L49 -4.5M41.5 -14L49.6 -10.5L58 -15.5M49 -4.5L45 1M49 -4.5L54.5 0.5"
        stroke={ink}
        strokeWidth={2.6}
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
        d={`${WAVE_START}S44 10 46 11`}
        stroke={ink}
        strokeOpacity={0.6}
        strokeWidth={0.38 * sw}
        strokeDasharray="0.1 8"
      />
      <Circle cx={62} cy={12} r={11} fill="none" stroke={ink} strokeWidth={0.27 * sw} />
      <PenStroke d="M62 -5V5M62 19V29M45 12H55M69 12H79" stroke={ink} strokeWidth={0.22 * sw} />
      <Circle cx={62} cy={12} r={3.8} fill="#EF4444" />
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
};
