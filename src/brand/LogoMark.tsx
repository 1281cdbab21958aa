import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { BRAND } from '@/theme/palette';
import { Hopping } from '@/ui/motion/Hopping';
import { BRAND_ART } from './art/brandArt';

type LogoMarkProps = {
  size?: number;
  color: string;
  /** The colour of the squiggle. */
  accent?: string;
  hop?: boolean;
};

const { initial, squiggle, squiggleStroke } = BRAND_ART.mark;
const WIDTH = 672;
const HEIGHT = 498;
/** Extra height below the squiggle, so that its lower edge isn't clipped. */
const ROOM = 40;

const frame = (height: number) => `176 270 ${WIDTH} ${height}`;

/** The application's mark: its first letter and the squiggle, `size` high. */
export function LogoMark({ size = 24, color, accent = BRAND.blue, hop = false }: LogoMarkProps) {
  const width = (size * WIDTH) / HEIGHT;
  const letter = <Path d={initial} fill={color} />;
  const wave = <PenStroke d={squiggle} stroke={accent} strokeWidth={squiggleStroke} />;
  if (!hop) {
    return (
      <Svg width={width} height={size} viewBox={frame(HEIGHT)} aria-hidden>
        {letter}
        {wave}
      </Svg>
    );
  }
  const tall = HEIGHT + ROOM;
  return (
    <View style={{ width, height: size }} aria-hidden>
      <Svg width={width} height={size} viewBox={frame(HEIGHT)}>
        {letter}
      </Svg>
      <Hopping height={size * 0.06} style={styles.over}>
        <Svg width={width} height={(size * tall) / HEIGHT} viewBox={frame(tall)}>
          {wave}
        </Svg>
      </Hopping>
    </View>
  );
}

const styles = StyleSheet.create({ over: { position: 'absolute', top: 0, left: 0 } });
