import { Circle, Defs, LinearGradient, Path, RadialGradient, Stop } from 'react-native-svg';
import type { FlameTier } from '@/model/play/streakLabel';
import { PenStroke } from '@/theme/marks/PenStroke';
import { StillSvg } from '@/theme/marks/StillSvg';
import { SLOT } from './slot';

type FlameLook = {
  /** The colours from the tip down. */
  readonly outer: readonly string[];
  readonly inner: string;
  readonly ink: string;
  readonly badge: string;
  readonly glow?: string;
  readonly scale: number;
};

export const FLAME_LOOKS: Readonly<Record<FlameTier, FlameLook>> = {
  ember: {
    outer: ['#FB923C', '#EA580C'],
    inner: '#FDE68A',
    ink: '#7C2D12',
    badge: '#EA580C',
    scale: 0.88,
  },
  fire: {
    outer: ['#F97316', '#DC2626'],
    inner: '#FDE047',
    ink: '#7C2D12',
    badge: '#DC2626',
    glow: '#F97316',
    scale: 1,
  },
  blue: {
    outer: ['#60A5FA', '#1D4ED8'],
    inner: '#E0F2FE',
    ink: '#1E3A8A',
    badge: '#1D4ED8',
    glow: '#3B82F6',
    scale: 1,
  },
  rainbow: {
    outer: ['#EF4444', '#F59E0B', '#22C55E', '#3B82F6', '#A855F7'],
    inner: '#FEF9C3',
    ink: '#4C1D95',
    badge: '#7C3AED',
    glow: '#E879F9',
    scale: 1,
  },
};

/** A flame with a face. */
export function FlameArt({ tier }: { tier: FlameTier }) {
  const { outer, inner, ink, glow, scale } = FLAME_LOOKS[tier];
  return (
    <StillSvg width={30 * scale} height={SLOT.art * scale} viewBox="0 0 30 36">
      <Defs>
        <LinearGradient id="fire" x1="0" y1="0" x2="0" y2="1">
          {outer.map((colour, at) => (
            <Stop key={colour} offset={at / (outer.length - 1)} stopColor={colour} />
          ))}
        </LinearGradient>
        {glow && (
          <RadialGradient id="glow" cx="50%" cy="62%" r="50%">
            <Stop offset="0" stopColor={glow} stopOpacity={0.45} />
            <Stop offset="1" stopColor={glow} stopOpacity={0} />
          </RadialGradient>
        )}
      </Defs>
      {glow && <Circle cx={15} cy={22} r={15} fill="url(#glow)" />}
      <Path
        d="M15 2C16.4 9 25 13.2 25 22C25 29.2 20.8 34 15 34S5 29.2 5 22C5 17 8.8 14.8 10.5 10C12 11.6 12.6 14 13.8 16C15.6 12.4 14.4 7 15 2Z"
        fill="url(#fire)"
      />
      <Path
        d="M15 17C15.8 20.8 21 22.6 21 27C21 30.6 18.6 32.6 15 32.6S9 30.6 9 27C9 24.2 11.6 23.2 12.6 20.6C13.4 21.4 13.8 22.4 14.6 23.3C15.6 21.4 14.6 19.4 15 17Z"
        fill={inner}
      />
      <Circle cx={12.9} cy={26} r={1.15} fill={ink} />
      <Circle cx={17.1} cy={26} r={1.15} fill={ink} />
      <PenStroke d="M13.5 28.3Q15 29.7 16.5 28.3" stroke={ink} strokeWidth={1.1} />
    </StillSvg>
  );
}
