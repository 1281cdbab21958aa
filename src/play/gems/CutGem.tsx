import { type ReactNode, useId } from 'react';
import Svg, {
  Circle,
  ClipPath,
  Defs,
  Ellipse,
  G,
  LinearGradient,
  Path,
  RadialGradient,
  Stop,
} from 'react-native-svg';
import type { GemId } from '@/model/play/gems';
import type { Colour } from '@/theme/colour';
import { sparkle } from '@/theme/marks/markShapes';
import { PenStroke } from '@/theme/marks/PenStroke';
import { brilliantCut, type Facet, facet, outlineOf, stepCut, type Tones } from './facets';

type CutGemProps = { gem: GemId; size: number };

/** A gem as one holds it up to the light, `size` wide. */
export function CutGem({ gem, size }: CutGemProps) {
  const { height = 100, Drawing } = DRAWINGS[gem];
  return (
    <Svg width={size} height={(size * height) / 100} viewBox={`0 0 100 ${height}`} aria-hidden>
      <Drawing />
    </Svg>
  );
}

const Facets = ({ of }: { of: readonly Facet[] }) =>
  // A line of its own colour closes the gap that smoothing leaves between two facets.
  of.map(({ d, fill }) => (
    <Path key={d} d={d} fill={fill} stroke={fill} strokeWidth={0.4} strokeLinejoin="round" />
  ));

/** Gold that runs around a stone: lit above, deep below. */
function Gilded({ children }: { children: (gold: string) => ReactNode }) {
  const id = useId();
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0.2" y1="0" x2="0.6" y2="1">
          <Stop offset="0" stopColor="#FFF7CF" />
          <Stop offset="0.3" stopColor="#F0CB55" />
          <Stop offset="0.62" stopColor="#B8862B" />
          <Stop offset="0.85" stopColor="#F8DF92" />
          <Stop offset="1" stopColor="#D9A93E" />
        </LinearGradient>
      </Defs>
      {children(`url(#${id})`)}
    </>
  );
}

/** What makes a stone of flat pieces: light falls in at the upper left, and glows where it leaves. */
function Depth({ d, glow }: { d: string; glow: Colour }) {
  const id = useId();
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0.1" y1="0" x2="0.8" y2="1">
          <Stop offset="0" stopColor="#FFFFFF" stopOpacity={0.34} />
          <Stop offset="0.4" stopColor="#FFFFFF" stopOpacity={0} />
          <Stop offset="0.55" stopColor="#000000" stopOpacity={0} />
          <Stop offset="1" stopColor="#000000" stopOpacity={0.42} />
        </LinearGradient>
        <RadialGradient id={`${id}g`} cx="64%" cy="70%" r="36%">
          <Stop offset="0" stopColor={glow} stopOpacity={0.6} />
          <Stop offset="1" stopColor={glow} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Path d={d} fill={`url(#${id})`} />
      <Path d={d} fill={`url(#${id}g)`} />
    </>
  );
}

const Sparkle = ({ x, y, r }: { x: number; y: number; r: number }) => (
  <Path d={sparkle([x, y], r)} fill="#FFFFFF" />
);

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

const Sapphire = () => (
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

const Emerald = () => (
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

const Ruby = () => (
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

/** Glass of a volcano, mended with gold. */
const Obsidian = () => (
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

const FIRE = ['#22D3EE', '#34D399', '#A3E635', '#FBBF24', '#FB7185', '#E879F9', '#818CF8'] as const;

/** What plays in an opal: splinters of colour that follow each other around its middle. */
const SPLINTERS = Array.from({ length: 54 }, (_, at) => {
  // Seeds in a sunflower lie like this: evenly, and in no rows.
  const angle = at * 2.39996;
  const far = Math.sqrt((at + 0.5) / 54);
  const [x, y] = [50 + 38 * far * Math.cos(angle), 52 + 32 * far * Math.sin(angle)];
  const corners = [0, 1, 2, 3, 4].map((corner) => {
    const turn = (corner / 5) * 2 * Math.PI + at;
    const reach = 7.4 + 2.4 * Math.sin(3 * at + 2 * corner);
    return [x + reach * Math.cos(turn), y + 0.8 * reach * Math.sin(turn)] as const;
  });
  // In bands, as in the sky.
  const band = Math.floor(8 + x / 13 + 1.4 * Math.sin(y / 9) + 0.7 * Math.sin(9 * at));
  const colour = FIRE[band % FIRE.length] ?? FIRE[0];
  return { d: outlineOf(corners), colour, opacity: 0.5 + 0.35 * Math.sin(5 * at) };
});

function Opal() {
  const id = useId();
  return (
    <Gilded>
      {(gold) => (
        <>
          <Defs>
            <RadialGradient id={id} cx="42%" cy="36%" r="68%">
              <Stop offset="0" stopColor="#E3F4FF" />
              <Stop offset="0.45" stopColor="#8FB4F5" />
              <Stop offset="0.8" stopColor="#6A56D6" />
              <Stop offset="1" stopColor="#35146F" />
            </RadialGradient>
            <LinearGradient id={`${id}l`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor="#FFFFFF" stopOpacity={0.7} />
              <Stop offset="1" stopColor="#FFFFFF" stopOpacity={0} />
            </LinearGradient>
            <ClipPath id={`${id}c`}>
              <Ellipse cx={50} cy={52} rx={40} ry={34} />
            </ClipPath>
          </Defs>
          <Ellipse cx={50} cy={52} rx={40} ry={34} fill={`url(#${id})`} />
          <G clipPath={`url(#${id}c)`}>
            {SPLINTERS.map(({ d, colour, opacity }) => (
              <Path key={d} d={d} fill={colour} fillOpacity={opacity} />
            ))}
          </G>
          <Depth d={OPAL} glow="#FFA6E4" />
          <Ellipse cx={42} cy={33} rx={22} ry={8} fill={`url(#${id}l)`} />
          <Path d="M20 69Q48 92 80 69Q50 85 20 69Z" fill="#FFFFFF" fillOpacity={0.3} />
          <PenStroke d={OPAL} stroke={gold} strokeWidth={3} />
          <Sparkle x={30} y={36} r={8} />
          <Sparkle x={73} y={66} r={4} />
        </>
      )}
    </Gilded>
  );
}

const OPAL = 'M10 52A40 34 0 0 1 90 52A40 34 0 0 1 10 52Z';

function HotDog() {
  const id = useId();
  return (
    <Gilded>
      {(gold) => (
        <>
          <Defs>
            <LinearGradient id={`${id}b`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor="#FFDFA3" />
              <Stop offset="0.45" stopColor="#EFAE5E" />
              <Stop offset="1" stopColor="#A85F22" />
            </LinearGradient>
            <LinearGradient id={`${id}s`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor="#FF8A65" />
              <Stop offset="0.35" stopColor="#D9301F" />
              <Stop offset="1" stopColor="#6E0D0D" />
            </LinearGradient>
          </Defs>
          <Path d="M14 66Q12 48 30 48H70Q88 48 86 66Z" fill="#B9702C" />
          <Path
            d="M13 51.5H87A8.5 8.5 0 0 1 87 68.5H13A8.5 8.5 0 0 1 13 51.5Z"
            fill={`url(#${id}s)`}
          />
          <PenStroke d="M12 55H88" stroke="#FFFFFF" strokeOpacity={0.45} strokeWidth={1.8} />
          <Path d="M11 65Q50 71 89 65Q91 86 71 86H29Q9 86 11 65Z" fill={`url(#${id}b)`} />
          <PenStroke
            d="M19 71Q50 76 81 71"
            stroke="#FFF3D6"
            strokeOpacity={0.8}
            strokeWidth={1.6}
          />
          <PenStroke d={MUSTARD} stroke="#B77A06" strokeWidth={4.6} />
          <PenStroke d={MUSTARD} stroke="#FFDF3D" strokeWidth={3.4} />
          <Path
            d="M30 49L25 21L40 33L50 11L60 33L75 21L70 49Q50 53 30 49Z"
            fill={gold}
            stroke="#8A6420"
            strokeWidth={1.4}
            strokeLinejoin="round"
          />
          <Path d="M50 11L60 33L75 21L70 49Q60 51 50 51Z" fill="#7A4E10" fillOpacity={0.22} />
          <PenStroke d="M31.5 44.5Q50 48.5 68.5 44.5" stroke="#FFF8D6" strokeWidth={1.6} />
          {[
            [38, 38.5, 2.6, '#2F62E8'],
            [50, 37, 3.6, '#E11D48'],
            [62, 38.5, 2.6, '#10B981'],
          ].map(([x, y, r, stone]) => (
            <G key={x}>
              <Circle cx={x} cy={y} r={r} fill={`${stone}`} stroke="#FFF3B0" strokeWidth={0.7} />
              <Circle cx={Number(x) - 0.9} cy={Number(y) - 1} r={0.8} fill="#FFFFFF" />
            </G>
          ))}
          {[
            [25, 20],
            [50, 10],
            [75, 20],
          ].map(([x, y]) => (
            <Circle key={x} cx={x} cy={y} r={2.8} fill="#FFF6CC" stroke="#B8862B" strokeWidth={1} />
          ))}
          <Sparkle x={84} y={38} r={8} />
          <Sparkle x={14} y={42} r={4} />
        </>
      )}
    </Gilded>
  );
}

const MUSTARD =
  'M16 59.5Q20 55 24 59.5T32 59.5T40 59.5T48 59.5T56 59.5T64 59.5T72 59.5T80 59.5T86 59';

const SHIELD = 'M50 6Q66 17 86 18V46Q85 76 50 94Q15 76 14 46V18Q34 17 50 6Z';

function Shield() {
  const id = useId();
  return (
    <Gilded>
      {(gold) => (
        <>
          <Defs>
            <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor="#2B4FB8" />
              <Stop offset="1" stopColor="#12235C" />
            </LinearGradient>
            <LinearGradient id={`${id}s`} x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor="#FFFFFF" />
              <Stop offset="0.5" stopColor="#CBD5E1" />
              <Stop offset="1" stopColor="#94A3B8" />
            </LinearGradient>
          </Defs>
          <Path d={SHIELD} fill={`url(#${id})`} />
          <Path d="M50 6Q66 17 86 18V46Q85 76 50 94Z" fill="#3B82F6" fillOpacity={0.55} />
          <PenStroke d="M30 72L66 36" stroke="#0B1740" strokeOpacity={0.35} strokeWidth={10} />
          <Path d="M27 74L30.5 63.5L60 34L67 41L37.5 70.5Z" fill={`url(#${id}s)`} />
          <PenStroke d="M31 70L62 39" stroke="#64748B" strokeWidth={1.1} />
          <PenStroke d="M55 31L70 46" stroke={gold} strokeWidth={5.5} />
          <PenStroke d="M65 36L71 30" stroke="#7C2D12" strokeWidth={4.6} />
          <Circle cx={73.5} cy={27.5} r={4} fill={gold} stroke="#9A7B2F" strokeWidth={0.8} />
          <PenStroke
            d="M27 53Q34.5 42 42 53T57 53T72 53"
            stroke="#0B1740"
            strokeOpacity={0.4}
            strokeWidth={8}
          />
          <PenStroke d="M27 52Q34.5 41 42 52T57 52T72 52" stroke={gold} strokeWidth={5.5} />
          <Depth d={SHIELD} glow="#7DB4FF" />
          <PenStroke d={SHIELD} stroke={gold} strokeWidth={5} />
          <Sparkle x={70} y={70} r={7} />
        </>
      )}
    </Gilded>
  );
}

type GemDrawing = { readonly height?: number; readonly Drawing: () => ReactNode };

const DRAWINGS: Readonly<Record<GemId, GemDrawing>> = {
  sapphire: { height: 90, Drawing: Sapphire },
  emerald: { Drawing: Emerald },
  ruby: { Drawing: Ruby },
  obsidian: { Drawing: Obsidian },
  opal: { Drawing: Opal },
  royalhotdog: { Drawing: HotDog },
  wiggleton: { Drawing: Shield },
};
