import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import type { Colour } from '@/theme/colour';

const LEVELS = css.keyframes({
  '0%': { opacity: 0.3, transform: [{ translateY: 1.4 }] },
  '50%': { opacity: 1, transform: [{ translateY: 0 }] },
  '100%': { opacity: 0.3, transform: [{ translateY: 1.4 }] },
});

/** The three moving dots of a chat in which an answer is being typed. */
export function TypingDots({ color }: { color: Colour }) {
  return (
    <View style={styles.dots}>
      {[0, 1, 2].map((i) => (
        <Dot key={i} i={i} color={color} />
      ))}
    </View>
  );
}

function Dot({ i, color }: { i: number; color: Colour }) {
  return (
    <Animated.View
      style={[
        styles.dot,
        {
          backgroundColor: color,
          animationName: LEVELS,
          animationDuration: 560,
          animationDelay: i * 150,
          animationIterationCount: 'infinite',
          animationTimingFunction: 'ease-in-out',
          animationFillMode: 'backwards',
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: 5, marginVertical: 6 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
});
