import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { type WaveShape, wavePath } from './waves';

type WaveRuleProps = { color: string; strokeWidth?: number; wave?: WaveShape };

/** The widest that a rule gets. The view clips it: measuring each rule would cost a long day many layouts. */
const WIDTH = 620;

/** A line of small arches, as if drawn by hand. It fills the free width of its row. */
export function WaveRule({ color, strokeWidth = 1.5, wave }: WaveRuleProps) {
  return (
    <View style={styles.rule} aria-hidden>
      <Svg width={WIDTH} height={6}>
        <Path
          d={wavePath(WIDTH, wave)}
          stroke={color}
          strokeWidth={strokeWidth}
          strokeLinecap="round"
          fill="none"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ rule: { flex: 1, height: 6, overflow: 'hidden' } });
