import { StyleSheet } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { GameText } from '../kit/GameText';
import { ui } from '../kit/skin';

/** The experience just gained, such as "+12 XP", which rises and fades. */
export function XpFloat({ text }: { text: string }) {
  const reduced = useReducedMotion();
  return (
    <Animated.View style={[styles.float, { animationName: reduced ? FADE : RISE }]}>
      <GameText style={[ui.strong, styles.text]}>{text}</GameText>
    </Animated.View>
  );
}

const RISE = css.keyframes({
  from: { opacity: 1, transform: [{ translateY: 0 }] },
  to: { opacity: 0, transform: [{ translateY: -30 }] },
});
const FADE = css.keyframes({ from: { opacity: 1 }, to: { opacity: 0 } });

const styles = StyleSheet.create({
  float: {
    position: 'absolute',
    top: 34,
    right: 30,
    opacity: 0,
    pointerEvents: 'none',
    animationDuration: 1300,
    animationTimingFunction: 'ease-in',
  },
  text: { fontSize: 15, lineHeight: 20 },
});
