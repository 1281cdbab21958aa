import { useId } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { Gilded, Sparkle } from './gemParts';

export function HotDog() {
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
