import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { type WaveShape, wavePath } from './waves';

type WaveRuleProps = { color: string; strokeWidth?: number; wave?: WaveShape };

/** A line of small arches, as if drawn by hand, across the room its row leaves. */
export function WaveRule({ color, strokeWidth = 1.5, wave }: WaveRuleProps) {
  const [width, setWidth] = useState(0);
  return (
    <View
      style={styles.rule}
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <Svg width={width} height={6} viewBox={`0 0 ${width} 6`}>
          <Path
            d={wavePath(width, wave)}
            stroke={color}
            strokeWidth={strokeWidth}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ rule: { flex: 1, height: 6, overflow: 'hidden' } });
