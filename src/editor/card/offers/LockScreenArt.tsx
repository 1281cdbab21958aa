// Drawings beside the offers about the lock screen. Their animations stop after a few runs.

import { StyleSheet, Text, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import type { Colour } from '@/theme/colour';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** A phone with a list on it, filled up to `progress` (0 to 1). */
export function LockThumb({ color, progress }: { color: Colour; progress: number }) {
  const done = `${Math.max(12, Math.round(progress * 100))}%` as const;
  return (
    <View aria-hidden style={[styles.phone, { borderColor: color }]}>
      <View style={[styles.speaker, { backgroundColor: color }]} />
      <View style={[styles.list, { borderColor: color }]}>
        <View style={[styles.done, { width: done, backgroundColor: color }]} />
      </View>
    </View>
  );
}

const BREATH = css.keyframes({ from: { opacity: 1 }, to: { opacity: 0.25 } });

export function LiveDot({ color }: { color: Colour }) {
  const reduced = useReducedMotion();
  return (
    <Animated.View
      style={[styles.dot, { backgroundColor: color }, !reduced && animations.breathing]}
    />
  );
}

const SLIDE = css.keyframes({
  '0%': { transform: [{ translateX: 0 }] },
  '18%': { transform: [{ translateX: 0 }] },
  '40%': { transform: [{ translateX: 22 }] },
  '86%': { transform: [{ translateX: 22 }] },
  '100%': { transform: [{ translateX: 0 }] },
});

/** A note that is swiped aside, with the button that lies under it. */
export function SwipeDemo({ color, ground }: { color: Colour; ground: Colour }) {
  const reduced = useReducedMotion();
  return (
    <View aria-hidden style={styles.demo}>
      <Text allowFontScaling={false} style={[styles.more, { color }]}>
        •••
      </Text>
      <Animated.View
        style={[
          styles.note,
          { borderColor: color, backgroundColor: ground },
          reduced ? styles.aside : animations.sliding,
        ]}
      >
        <View style={[styles.written, { backgroundColor: color }]} />
      </Animated.View>
    </View>
  );
}

const animations = css.create({
  breathing: {
    animationName: BREATH,
    animationDuration: 900,
    animationDirection: 'alternate',
    animationIterationCount: 10,
  },
  sliding: { animationName: SLIDE, animationDuration: 2850, animationIterationCount: 4 },
});

const styles = StyleSheet.create({
  phone: { width: 22, height: 34, padding: 3, borderWidth: 1.5, borderRadius: 6 },
  speaker: { alignSelf: 'center', width: 6, height: 1.5, borderRadius: 1 },
  list: { marginTop: 'auto', padding: 1.5, borderWidth: 1, borderRadius: 3 },
  done: { height: 3, borderRadius: 1.5 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
  demo: { width: 54, height: 26, justifyContent: 'center', overflow: 'hidden' },
  more: { position: 'absolute', left: 0, fontSize: 11, fontWeight: '700' },
  note: {
    width: 50,
    height: 22,
    justifyContent: 'center',
    paddingHorizontal: 7,
    borderWidth: 1.5,
    borderRadius: 6,
  },
  written: { width: 24, height: 3, borderRadius: 1.5 },
  aside: { transform: [{ translateX: 22 }] },
});
