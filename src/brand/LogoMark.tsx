import Svg, { Path } from 'react-native-svg';
import { BRAND } from '@/theme/palette';

type LogoMarkProps = { size: number; color: string; accent?: string };

/** The application's mark: its first letter and the squiggle, `size` high. */
export function LogoMark({ size, color, accent = BRAND.blue }: LogoMarkProps) {
  return (
    <Svg width={(size * 672) / 498} height={size} viewBox="176 270 672 498" aria-hidden>
      <Path d="M176.4 280h97L343 585l70-305h96.6L395 690H291z" fill={color} />
      <Path
        d="M579.6 725c21.333-26.667 42.667-26.667 64 0s42.667 26.667 64 0 42.667-26.667 64 0c17 21.3 36 17 54-6"
        fill="none"
        stroke={accent}
        strokeWidth={44}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
