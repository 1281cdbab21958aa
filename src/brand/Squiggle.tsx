import Svg, { Path } from 'react-native-svg';
import { BRAND } from '@/theme/palette';

/** The little wave that signs what the application says. */
export function Squiggle({ width = 13.5, color = BRAND.blue }: { width?: number; color?: string }) {
  return (
    <Svg width={width} height={(width * 5.7) / 13.5} viewBox="0 0 13.5 5.7" aria-hidden>
      <Path
        d="M1 2.85q1.92-3.5 3.83 0t3.84 0t3.83 0"
        stroke={color}
        strokeWidth={1.7}
        strokeLinecap="round"
        fill="none"
      />
    </Svg>
  );
}
