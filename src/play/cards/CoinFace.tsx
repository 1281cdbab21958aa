import { useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';

type CoinFaceProps = { side: 'Heads' | 'Tails'; size: number };

/** A gold coin with the first letter of its upper side. */
export function CoinFace({ side, size }: CoinFaceProps) {
  const id = useId();
  return (
    <View style={[styles.coin, { width: size, height: size }]}>
      <View style={styles.art}>
        <Svg width={size} height={size} viewBox="0 0 52 52" aria-hidden>
          <Defs>
            <LinearGradient id={id} x1="0.2" y1="0" x2="0.8" y2="1">
              <Stop offset="0" stopColor="#FFEFA8" />
              <Stop offset="0.45" stopColor="#FBBF24" />
              <Stop offset="1" stopColor="#D68A06" />
            </LinearGradient>
          </Defs>
          <Circle cx={26} cy={26} r={24.5} fill={`url(#${id})`} stroke="#B45309" strokeWidth={3} />
          <Circle cx={26} cy={26} r={19} fill="none" stroke="#B45309" strokeOpacity={0.45} />
        </Svg>
      </View>
      <Text allowFontScaling={false} style={styles.letter}>
        {side.charAt(0)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  art: { position: 'absolute' },
  coin: { alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 24, lineHeight: 30, fontWeight: '900', color: '#78350F' },
});
