import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { howMany } from '@/model/text/howMany';
import { BRAND_FONT } from '@/theme/fonts';
import { bounce } from '@/ui/motion/motion';
import { Card } from './Card';
import type { CardSkin } from './cardSkin';
import { useTicks } from './useTicks';

const SKIN: CardSkin = {
  bg: '#1C1917',
  border: '#A8A29E',
  title: '#FDE68A',
  dim: '#A8A29E',
  ink: '#FAFAF9',
};

/** Shows how many items the user has ever ticked, like a car's mileage. */
export function TickCounter() {
  const { ever } = useTicks();
  const digits = [...String(ever).padStart(6, '0')];
  return (
    <Card title="🧮 TICK-O-METER" right="Every tick, ever" skin={SKIN} radius={16}>
      <View accessible role="img" aria-label={`${howMany(ever, 'tick')}, ever`} style={styles.row}>
        {digits.map((digit, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: A wheel stays in its place and turns.
          <Digit key={index} d={digit} />
        ))}
      </View>
    </Card>
  );
}

const DROP = { damping: 12, stiffness: 100, mass: 1 };

/** One digit, which drops into its place when it changes. */
function Digit({ d }: { d: string }) {
  const y = useSharedValue(-20);
  // biome-ignore lint/correctness/useExhaustiveDependencies: Each new digit drops in.
  useEffect(() => {
    y.set(-20);
    y.set(bounce(0, DROP));
  }, [d, y]);
  const dropping = useAnimatedStyle(() => ({ transform: [{ translateY: y.get() }] }));
  return (
    <View style={styles.cell}>
      <View style={styles.fold} />
      <Animated.View style={dropping}>
        <Text allowFontScaling={false} style={styles.digit}>
          {d}
        </Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 5, paddingVertical: 4 },
  cell: {
    width: 34,
    height: 48,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
    borderColor: '#57534E',
    backgroundColor: '#292524',
  },
  digit: { fontFamily: BRAND_FONT.semibold, fontSize: 28, lineHeight: 36, color: SKIN.ink },
  fold: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    height: '50%',
    backgroundColor: '#3A3532',
  },
});
