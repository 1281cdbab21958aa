// Gold, light and sparkles for the drawings of all gems.
import { type ReactNode, useId } from 'react';
import { Defs, LinearGradient, Path, RadialGradient, Stop } from 'react-native-svg';
import type { Colour } from '@/theme/colour';
import { sparkle } from '@/theme/marks/markShapes';

/** Passes its children a fill of gold, light at the top and dark at the bottom. */
export function Gilded({ children }: { children: (gold: string) => ReactNode }) {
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

/** Gives a flat drawing depth: light at the upper left, shade at the lower right, and a glow where the light leaves. */
export function Depth({ d, glow }: { d: string; glow: Colour }) {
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

export const Sparkle = ({ x, y, r }: { x: number; y: number; r: number }) => (
  <Path d={sparkle([x, y], r)} fill="#FFFFFF" />
);
