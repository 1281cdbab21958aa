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
import { sparkle } from '@/theme/marks/markShapes';
import { PenStroke } from '@/theme/marks/PenStroke';
import { brilliantCut, type Facet, facet, stepCut, type Tones } from './facets';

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
          <Stop offset="0" stopColor="#FFF3B0" />
          <Stop offset="0.35" stopColor="#D4AF37" />
          <Stop offset="0.7" stopColor="#9A7B2F" />
          <Stop offset="1" stopColor="#F2D78A" />
        </LinearGradient>
      </Defs>
      {children(`url(#${id})`)}
    </>
  );
}

const Sparkle = ({ x, y, r }: { x: number; y: number; r: number }) => (
  <Path d={sparkle([x, y], r)} fill="#FFFFFF" />
);

const BLUE: Tones = ['#0B1B5E', '#1E40AF', '#2F62E8', '#93C5FD', '#F1F6FF'];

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
        <Path d="M4 30H96" stroke="#DBEAFE" strokeOpacity={0.55} strokeWidth={0.8} />
        <PenStroke d="M22 8H78L96 30L50 86L4 30Z" stroke={gold} strokeWidth={1.8} />
        <Sparkle x={42} y={16} r={6} />
      </>
    )}
  </Gilded>
);

const GREEN: Tones = ['#012E20', '#047857', '#10B981', '#6EE7B7', '#ECFFF6'];
const EMERALD = stepCut(
  [
    [31, 5],
    [69, 5],
    [87, 23],
    [87, 77],
    [69, 95],
    [31, 95],
    [13, 77],
    [13, 23],
  ],
  [50, 50],
  [1, 0.84, 0.68, 0.5, 0],
  GREEN,
);

const Emerald = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={EMERALD} />
        <Path d="M44 28H56L32 68V48Z" fill="#FFFFFF" fillOpacity={0.3} />
        <PenStroke d="M31 5H69L87 23V77L69 95H31L13 77V23Z" stroke={gold} strokeWidth={2.4} />
        <Sparkle x={30} y={24} r={7} />
      </>
    )}
  </Gilded>
);

const RED: Tones = ['#4A0418', '#9F0F2F', '#E11D48', '#FB7185', '#FFF1F3'];
const PEAR = [
  [50, 4],
  [60.2, 19.9],
  [69.3, 31.9],
  [77.6, 46],
  [81, 62],
  [76.8, 77.5],
  [65.5, 88.8],
  [50, 93],
  [34.5, 88.8],
  [23.2, 77.5],
  [19, 62],
  [22.4, 46],
  [30.7, 31.9],
  [39.8, 19.9],
] as const;

const Ruby = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={brilliantCut(PEAR, [50, 60], 0.52, RED)} />
        <PenStroke
          d={`M${PEAR.map((point) => point.join(' ')).join('L')}Z`}
          stroke={gold}
          strokeWidth={2.4}
        />
        <Sparkle x={38} y={40} r={7} />
      </>
    )}
  </Gilded>
);

const BLACK: Tones = ['#050403', '#141210', '#2B2621', '#5A5046', '#B9A98F'];
const SHARD: readonly Facet[] = [
  facet(BLACK, 0.72, [38, 8], [74, 26], [46, 42]),
  facet(BLACK, 0.36, [74, 26], [88, 62], [46, 42]),
  facet(BLACK, 0.1, [88, 62], [56, 92], [46, 42]),
  facet(BLACK, 0.24, [56, 92], [16, 70], [46, 42]),
  facet(BLACK, 0.46, [16, 70], [20, 32], [46, 42]),
  facet(BLACK, 0.6, [20, 32], [38, 8], [46, 42]),
];

const Obsidian = () => (
  <Gilded>
    {(gold) => (
      <>
        <Facets of={SHARD} />
        <Path d="M38 11L70 27L50 36L46 40Z" fill="#FFFFFF" fillOpacity={0.16} />
        <PenStroke d="M18 52Q28 44 40 51T60 48T86 58" stroke={gold} strokeWidth={3} />
        <PenStroke d="M40 51Q42 60 36 68M60 48Q66 40 62 32" stroke={gold} strokeWidth={1.4} />
        <PenStroke d="M34 79Q46 72 56 77T74 74" stroke="#D4AF37" strokeWidth={2} />
        <PenStroke d="M38 8L74 26L88 62L56 92L16 70L20 32Z" stroke={gold} strokeWidth={3} />
        <Sparkle x={64} y={34} r={7} />
      </>
    )}
  </Gilded>
);

/** What plays in an opal: where, how large, and in which colour. */
const PLAY_OF_COLOUR = [
  [30, 40, 20, '#5EEAD4'],
  [58, 34, 17, '#93C5FD'],
  [74, 48, 16, '#FDE68A'],
  [62, 68, 20, '#F9A8D4'],
  [36, 66, 17, '#60A5FA'],
  [48, 50, 14, '#86EFAC'],
  [24, 56, 11, '#F0ABFC'],
  [78, 62, 10, '#FDBA74'],
] as const;

function Opal() {
  const id = useId();
  return (
    <Gilded>
      {(gold) => (
        <>
          <Defs>
            <RadialGradient id={id} cx="40%" cy="35%" r="70%">
              <Stop offset="0" stopColor="#FFFFFF" />
              <Stop offset="0.35" stopColor="#E0E7FF" />
              <Stop offset="0.7" stopColor="#C4B5FD" />
              <Stop offset="1" stopColor="#7C3AED" />
            </RadialGradient>
            <ClipPath id={`${id}c`}>
              <Ellipse cx={50} cy={52} rx={40} ry={34} />
            </ClipPath>
            {PLAY_OF_COLOUR.map(([, , , colour]) => (
              <RadialGradient key={colour} id={id + colour.slice(1)}>
                <Stop offset="0" stopColor={colour} stopOpacity={0.95} />
                <Stop offset="0.5" stopColor={colour} stopOpacity={0.6} />
                <Stop offset="1" stopColor={colour} stopOpacity={0} />
              </RadialGradient>
            ))}
          </Defs>
          <Ellipse cx={50} cy={52} rx={40} ry={34} fill={`url(#${id})`} />
          <G clipPath={`url(#${id}c)`}>
            {PLAY_OF_COLOUR.map(([x, y, r, colour]) => (
              <Circle key={colour} cx={x} cy={y} r={r} fill={`url(#${id}${colour.slice(1)})`} />
            ))}
            <Ellipse cx={38} cy={31} rx={19} ry={7} fill="#FFFFFF" fillOpacity={0.55} />
            <Path d="M22 72Q50 92 78 72Q52 84 22 72Z" fill="#FFFFFF" fillOpacity={0.45} />
          </G>
          <Ellipse cx={50} cy={52} rx={40} ry={34} fill="none" stroke={gold} strokeWidth={3} />
          <Sparkle x={35} y={34} r={8} />
        </>
      )}
    </Gilded>
  );
}

function HotDog() {
  const id = useId();
  return (
    <Gilded>
      {(gold) => (
        <>
          <Defs>
            <LinearGradient id={`${id}b`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor="#F7C987" />
              <Stop offset="0.6" stopColor="#E8A55A" />
              <Stop offset="1" stopColor="#B7702E" />
            </LinearGradient>
            <LinearGradient id={`${id}s`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor="#EF6A4C" />
              <Stop offset="0.45" stopColor="#B91C1C" />
              <Stop offset="1" stopColor="#7F1010" />
            </LinearGradient>
          </Defs>
          <Path
            d="M28 48H72A16 16 0 0 1 72 80H28A16 16 0 0 1 28 48Z"
            fill={`url(#${id}b)`}
            stroke="#B7702E"
            strokeWidth={2}
          />
          <Path
            d="M23.5 53H76.5A7.5 7.5 0 0 1 76.5 68H23.5A7.5 7.5 0 0 1 23.5 53Z"
            fill={`url(#${id}s)`}
          />
          <PenStroke d="M24 56H70" stroke="#FFFFFF" strokeOpacity={0.35} strokeWidth={1.6} />
          <Path d="M14 66Q16 78 28 78H72Q84 78 86 66Q80 72 70 72H30Q20 72 14 66Z" fill="#F2B56C" />
          <PenStroke
            d="M22 60Q25.5 55 29 60T36 60T43 60T50 60T57 60T64 60T71 60T78 60"
            stroke="#FDE047"
            strokeWidth={3.5}
          />
          <Path
            d="M30 50L25 22L40 34L50 12L60 34L75 22L70 50Z"
            fill={gold}
            stroke="#9A7B2F"
            strokeWidth={2}
            strokeLinejoin="round"
          />
          <PenStroke d="M31.5 46H68.5" stroke="#FFF3B0" strokeWidth={1.6} />
          {[
            [37, 40, 2.6],
            [50, 36, 3.4],
            [63, 40, 2.6],
          ].map(([x, y, r]) => (
            <G key={x}>
              <Circle cx={x} cy={y} r={r} fill="#E11D48" stroke="#7F1010" strokeWidth={0.6} />
              <Circle cx={(x ?? 0) - 0.9} cy={(y ?? 0) - 0.9} r={0.8} fill="#FFE4E6" />
            </G>
          ))}
          {[
            [25, 21],
            [50, 11],
            [75, 21],
          ].map(([x, y]) => (
            <Circle key={x} cx={x} cy={y} r={2.6} fill="#FFF3B0" stroke="#9A7B2F" strokeWidth={1} />
          ))}
          <Sparkle x={85} y={38} r={7} />
        </>
      )}
    </Gilded>
  );
}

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
