import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { onceSeen } from '@/ui/timing/onceSeen';

type ShowProps = {
  name: string;
  /** A new show begins whenever it goes up, in place of one that still plays. */
  count: number;
  duration: Millis;
  children: ReactNode;
};

/** The last that began of each name: what is drawn anew elsewhere doesn't begin again. */
const begun = new Map<string, number>();

/** What is seen over everything for a moment, and neither touched nor heard. Nothing of it stays. */
export function Show({ name, count, duration, children }: ShowProps) {
  const reduced = useReducedMotion();
  const [over, end] = useState(() => begun.get(name) ?? 0);
  useEffect(() => {
    if (count <= over) return;
    begun.set(name, count);
    const stops = [
      after(duration, () => end(count)),
      // Whoever begins to write wants to see the words.
      hearOf('editBegun', () => onceSeen(() => end(count))),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [name, count, over, duration]);
  if (reduced || count <= over) return null;
  return (
    <View key={count} style={styles.over} aria-hidden>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
