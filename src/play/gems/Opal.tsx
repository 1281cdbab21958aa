import { useId } from 'react';
import {
  ClipPath,
  Defs,
  Ellipse,
  G,
  LinearGradient,
  Path,
  RadialGradient,
  Stop,
} from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { outlineOf } from './facets';
import { Depth, Gilded, Sparkle } from './gemParts';

const FIRE = ['#22D3EE', '#34D399', '#A3E635', '#FBBF24', '#FB7185', '#E879F9', '#818CF8'] as const;

/** The play of colours in an opal: coloured splinters around its middle. */
const SPLINTERS = Array.from({ length: 54 }, (_, at) => {
  // The golden angle spreads them like the seeds of a sunflower: evenly, but not in rows.
  const angle = at * 2.39996;
  const far = Math.sqrt((at + 0.5) / 54);
  const [x, y] = [50 + 38 * far * Math.cos(angle), 52 + 32 * far * Math.sin(angle)];
  const corners = [0, 1, 2, 3, 4].map((corner) => {
    const turn = (corner / 5) * 2 * Math.PI + at;
    const reach = 7.4 + 2.4 * Math.sin(3 * at + 2 * corner);
    return [x + reach * Math.cos(turn), y + 0.8 * reach * Math.sin(turn)] as const;
  });
  // Neighbours have similar colours, as in bands of light.
  const band = Math.floor(8 + x / 13 + 1.4 * Math.sin(y / 9) + 0.7 * Math.sin(9 * at));
  const colour = FIRE[band % FIRE.length] ?? FIRE[0];
  return { d: outlineOf(corners), colour, opacity: 0.5 + 0.35 * Math.sin(5 * at) };
});

export function Opal() {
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
