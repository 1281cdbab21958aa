import { Circle, Ellipse, G, Rect } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { StillSvg } from '@/theme/marks/StillSvg';

/** The positions of the coins, in the order in which they are filled, from the bottom up. */
const COIN_SPOTS = [
  [11, 30],
  [19, 30],
  [15, 27.6],
  [10.5, 25.2],
  [19.5, 25.2],
  [15, 22.8],
  [11, 20.4],
  [19, 20.4],
] as const;

/** A jar with a face, and a coin in it for every two of `n`. */
export function JarArt({ n, dark }: { n: number; dark: boolean }) {
  const glass = dark ? 'rgba(255,255,255,0.1)' : 'rgba(255,255,255,0.85)';
  const line = dark ? 'rgba(255,255,255,0.72)' : 'rgba(30,41,59,0.62)';
  return (
    <StillSvg width={30} height={36}>
      <Rect
        x={4}
        y={10}
        width={22}
        height={24}
        rx={9}
        fill={glass}
        stroke={line}
        strokeWidth={1.8}
      />
      {COIN_SPOTS.slice(0, Math.ceil(n / 2)).map(([x, y]) => (
        <G key={`${x} ${y}`}>
          <Ellipse
            cx={x}
            cy={y}
            rx={3.6}
            ry={1.9}
            fill="#FBBF24"
            stroke="#D97706"
            strokeWidth={0.8}
          />
          <Ellipse cx={x - 1.3} cy={y - 0.6} rx={0.9} ry={0.45} fill="#FFFBEB" />
        </G>
      ))}
      <PenStroke
        d="M8 15.5Q6.6 20 7.8 25"
        stroke="#FFFFFF"
        strokeOpacity={dark ? 0.5 : 0.9}
        strokeWidth={1.6}
      />
      <Circle cx={12.4} cy={16.4} r={1.15} fill={line} />
      <Circle cx={17.6} cy={16.4} r={1.15} fill={line} />
      {n > 0 ? (
        <PenStroke d="M13.2 18.6Q15 20.2 16.8 18.6" stroke={line} strokeWidth={1.2} />
      ) : (
        <Circle cx={15} cy={19.2} r={0.9} fill="none" stroke={line} />
      )}
      <Rect
        x={9}
        y={7.8}
        width={12}
        height={3.4}
        rx={1.4}
        fill={glass}
        stroke={line}
        strokeWidth={1.4}
      />
      <Rect x={7} y={2.6} width={16} height={6} rx={2.6} fill="#F59E0B" stroke="#B45309" />
      <Rect x={12} y={4.7} width={6} height={1.5} rx={0.75} fill="#78350F" />
    </StillSvg>
  );
}
