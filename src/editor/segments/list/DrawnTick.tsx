import Svg, { Circle, Path } from 'react-native-svg';
import { dailyPick } from '@/voice/voice';

type DrawnTickProps = {
  size: number;
  fill: string;
  ink: string;
  /** The same item always gets the same stroke. */
  seed: string;
};

const STROKES = [
  'M6.5 12.4l3.6 3.7 7.6-8.3',
  'M6.8 12.2c1.2 1.1 2.3 2.4 3.3 3.9 2-3.2 4.3-5.9 7.3-8.1',
  'M6.3 12.9l3.9 3.1 7.5-9',
  'M7 12c1.4 1.4 2.4 2.6 3.1 4 1.9-3.4 4.4-6.3 7-8.2',
  'M6.6 12.6c.9.8 2.4 2.3 3.4 3.5l7.4-8.6',
];

/** A ticked box, drawn with one of several hand-drawn strokes. */
export function DrawnTick({ size, fill, ink, seed }: DrawnTickProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Circle cx={12} cy={12} r={10.2} fill={fill} />
      <Path
        d={dailyPick(STROKES, seed)}
        fill="none"
        stroke={ink}
        strokeWidth={2.1}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
