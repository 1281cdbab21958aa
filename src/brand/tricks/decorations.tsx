import type { ReactNode } from 'react';
import { Circle, G, Path } from 'react-native-svg';
import type { Colour } from '@/theme/colour';
import { sparkle } from '@/theme/marks/markShapes';
import { PenStroke } from '@/theme/marks/PenStroke';
import { circle, type Point } from '@/theme/marks/pathShapes';
import { BRAND_ART } from '../art/brandArt';
import type { MoodDecoration } from './squiggleMood';

// What the squiggle wears on a special day, in the space of the application's name.

const FLAKES: readonly Point[] = [
  [580, 76],
  [598, 63],
  [615, 78],
  [631, 64],
  [647, 77],
];

/** Stands in the squiggle's place. */
export const PiSign = ({ ink }: { ink: Colour }) => (
  <PenStroke
    d="M574 82H647M593 82V111M628 82C626 101 628 110 642 109"
    stroke={ink}
    strokeWidth={11.05}
  />
);

export const DECORATIONS: Readonly<Partial<Record<MoodDecoration, ReactNode>>> = {
  ghost: (
    <G transform="translate(-214 -29) scale(1.35)">
      <Path
        d="M598 86V70A13 13 0 0 1 624 70V86L619.7 82L615.3 86L611 82L606.7 86L602.3 82Z"
        fill="#F4F4F5"
        stroke="#A1A1AA"
        strokeWidth={1.5}
      />
      <Path d={circle([606, 71], 2.2) + circle([616, 71], 2.2)} fill="#27272A" />
    </G>
  ),
  snow: (
    <>
      <PenStroke
        d={BRAND_ART.wordmark.squiggle}
        transform="translate(0 -3.6)"
        stroke="#EAF2FE"
        strokeWidth={5.6}
      />
      <Path
        d={FLAKES.map((at) => circle(at, 4)).join('')}
        fill="#CFE0FA"
        stroke="#7FA3E0"
        strokeWidth={1.4}
      />
    </>
  ),
  sparkle: (
    <Path
      d={sparkle([583, 68], 11) + sparkle([612, 56], 8) + sparkle([639, 70], 10)}
      fill="#F5C518"
    />
  ),
};

/** On the first letter. */
export const PARTY_HAT = (
  <>
    <Path d="M16 -2L38 -42L60 -2Z" fill="#F472B6" />
    <PenStroke d="M22 -12H54M28 -24H48" stroke="#FFFFFF" strokeWidth={3} />
    <Circle cx={38} cy={-43} r={5} fill="#FACC15" />
  </>
);
