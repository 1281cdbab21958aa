import Svg, { Circle, Path } from 'react-native-svg';

const SIZE = 22;
const ROUND = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A line with two stops, each with what happens there. */
export function TimelineGlyph({ color, dots }: { color: string; dots: string }) {
  return (
    <Svg width={SIZE} height={SIZE} viewBox="0 0 24 24" aria-hidden>
      <Path d="M6 3V21" stroke={color} strokeWidth={1.6} {...ROUND} />
      <Path d="M11 8H20M11 16H18" stroke={color} strokeWidth={1.9} {...ROUND} />
      <Circle cx={6} cy={8} r={2.6} fill={dots} />
      <Circle cx={6} cy={16} r={2.6} fill={dots} />
    </Svg>
  );
}

/** A pin on a map. */
export function PinGlyph({ color }: { color: string }) {
  return (
    <Svg width={SIZE} height={SIZE} viewBox="0 0 24 24" aria-hidden>
      <Path
        d="M12 21.5C8 17.2 5.5 13.6 5.5 10.2A6.5 6.5 0 0 1 18.5 10.2C18.5 13.6 16 17.2 12 21.5Z"
        stroke={color}
        strokeWidth={1.9}
        {...ROUND}
      />
      <Circle cx={12} cy={10.2} r={2.5} stroke={color} strokeWidth={1.9} fill="none" />
    </Svg>
  );
}
