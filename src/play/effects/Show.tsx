import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { onceSeen } from '@/ui/timing/onceSeen';

type ShowProps = {
  name: string;
  /** Each increase starts the show, and replaces one that is still playing. */
  count: number;
  duration: Millis;
  children: ReactNode;
};

/** The last `count` started for each name. If the component remounts elsewhere, its show doesn't start again. */
const begun = new Map<string, number>();

/** Renders an effect over everything for a moment. It takes no touches, and screen readers ignore it. */
export function Show({ name, count, duration, children }: ShowProps) {
  const reduced = useReducedMotion();
  const [over, end] = useState(() => begun.get(name) ?? 0);
  useEffect(() => {
    if (count <= over) return;
    begun.set(name, count);
    const stops = [
      after(duration, () => end(count)),
      // Users who begin to write want to see their words.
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
