import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { Colour } from '@/theme/colour';
import { sparkle } from '@/theme/marks/markShapes';
import { PenStroke } from '@/theme/marks/PenStroke';
import { around, at, circle, type Point } from '@/theme/marks/pathShapes';
import type { MoodDecoration } from './squiggleMood';

// The squiggle's decorations on special days, in the coordinates of the application's name.

/** Six arms, each a line through the middle. */
const flake = ([x, y]: Point, reach: number) =>
  [90, 30, -30]
    .map((angle) => `M${at(around([x, y], reach, angle))}L${at(around([x, y], -reach, angle))}`)
    .join('');

/** Replaces the squiggle. */
export const PiSign = ({ ink }: { ink: Colour }) => (
  <PenStroke
    d="M574 82H647M593 82V111M628 82C626 101 628 110 642 109"
    stroke={ink}
    strokeWidth={11.05}
  />
);

export const DECORATIONS: Readonly<Partial<Record<MoodDecoration, ReactNode>>> = {
  ghost: (
    <>
      <Path
        d="M590 97V64A20 20 0 0 1 630 64V97Q625 103 620 97T610 97T600 97T590 97Z"
        fill="#F4F4F5"
        stroke="#A1A1AA"
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Path d={circle([604, 65], 3.4) + circle([617, 65], 3.4)} fill="#27272A" />
      <Ellipse cx={610.5} cy={76} rx={3} ry={4} fill="#27272A" />
    </>
  ),
  snow: (
    <>
      <PenStroke
        d="M574 95.4C579 89 586 89 591 95.4M611.8 95.4C616.8 89 623.8 89 628.8 95.4M644.6 95.4L645.6 93.6"
        stroke="#D3E3FC"
        strokeWidth={8.4}
      />
      <PenStroke
        d={flake([582, 67], 9) + flake([611, 56], 10) + flake([638, 70], 8)}
        stroke="#7FA9EE"
        strokeWidth={3.6}
      />
    </>
  ),
  sparkle: (
    <Path
      d={sparkle([584, 66], 13) + sparkle([612, 50], 9) + sparkle([637, 70], 11)}
      fill="#F5C518"
    />
  ),
};

/** For the first letter, a little tilted. */
export const PARTY_HAT = (
  <G transform="rotate(-12 12 0)">
    <Path
      d="M-8 1L12 -40L32 1Q12 7 -8 1Z"
      fill="#F472B6"
      stroke="#F472B6"
      strokeWidth={3}
      strokeLinejoin="round"
    />
    <PenStroke d="M1 -14Q12 -10 23 -14M7 -27Q12 -25 17 -27" stroke="#FFFFFF" strokeWidth={4} />
    <Circle cx={12} cy={-41} r={6.5} fill="#FACC15" />
  </G>
);
