import { useId } from 'react';
import { Circle, Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { Depth, Gilded, Sparkle } from './gemParts';

const SHIELD = 'M50 6Q66 17 86 18V46Q85 76 50 94Q15 76 14 46V18Q34 17 50 6Z';

export function Shield() {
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
