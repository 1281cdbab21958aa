import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useMayMove } from '@/ui/motion/useMayMove';

/** A line like in a terminal, with a blinking cursor at its end. */
export function Prompt({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  const blinks = useMayMove();
  return (
    <View style={styles.line}>
      <Text style={style}>{text.replace(/_$/, '')}</Text>
      <Animated.Text style={[style, blinks && BLINKING]}>_</Animated.Text>
    </View>
  );
}

const blink = css.keyframes({
  '0%': { opacity: 0 },
  '50%': { opacity: 1 },
  '100%': { opacity: 1 },
});

const BLINKING = {
  animationName: blink,
  animationDuration: 1063,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'step-end',
} as const;

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'baseline' } });
