import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

type ShowProps = {
  /** A new show begins whenever it goes up, in place of one that still plays. */
  count: number;
  duration: Millis;
  children: ReactNode;
};

/** What is seen over everything for a moment, and neither touched nor heard. Nothing of it stays. */
export function Show({ count, duration, children }: ShowProps) {
  const reduced = useReducedMotion();
  const [over, end] = useState(0);
  const isOn = !reduced && count !== over;
  useEffect(() => {
    if (count > 0) return after(duration, () => end(count));
  }, [count, duration]);
  return (
    isOn && (
      <View key={count} style={styles.over} aria-hidden>
        {children}
      </View>
    )
  );
}

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
