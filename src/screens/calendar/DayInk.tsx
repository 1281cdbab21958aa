// The marks that look drawn by hand on the days of the calendar.

import { type ReactNode, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedProps,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { ringPath } from '@/theme/marks/ringPath';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** Where the box of the number begins in its day. */
const SIDE = 4;
const TOP = 3;

/** Hand-drawn circles. Each time, today gets the next one. */
const LOOPS = [
  'M22 3C10 1 3 8 3 18s8 15 18 15 16-6 16-15S29 2 17 5',
  'M19 3C8 3 3 10 3 19s8 14 17 14 17-5 17-15S30 3 15 6',
  'M24 4C12 0 4 7 4 17s7 16 18 16 15-7 15-16S28 3 18 4',
  'M20 2C9 3 2 9 3 19s9 14 19 13 15-7 15-15S27 1 16 6',
  'M23 3C11 2 4 9 4 18s7 15 17 15 16-5 16-15S30 3 18 3',
] as const;

/** Longer than every loop and every theme's ring: a dash of this length covers the whole stroke. */
const DASH = 260;
/** No loop is longer than this, so none of the time is spent on drawing nothing. */
const LOOP_LENGTH = 130;

function useRing(): string | undefined {
  const { plus } = useTheme();
  return plus ? ringPath(plus.ring) : undefined;
}

type LoopBoxProps = { size: number; children: ReactNode };

/** Lies around the number, a little wider than high. */
function LoopBox({ size, children }: LoopBoxProps) {
  const width = (size * 40) / 36;
  return (
    <Svg
      width={width}
      height={size}
      viewBox="0 0 40 36"
      aria-hidden
      style={[styles.over, { left: SIDE + (size - width) / 2, top: TOP }]}
    >
      {children}
    </Svg>
  );
}

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** The loop around today. Whenever `drawn` counts up, it is redrawn in another shape. */
export function TodayLoop({ size, drawn }: { size: number; drawn: number }) {
  const color = useAccent();
  const reduced = useReducedMotion();
  const ring = useRing();
  const length = ring ? DASH : LOOP_LENGTH;
  const hidden = useSharedValue(0);

  useEffect(() => {
    if (drawn === 0 || reduced) return;
    hidden.set(1);
    hidden.set(withTiming(0, { duration: 520, easing: Easing.out(Easing.cubic) }));
  }, [drawn, reduced, hidden]);
  const progress = useAnimatedProps(() => ({ strokeDashoffset: length * hidden.get() }), [length]);

  return (
    <LoopBox size={size}>
      <AnimatedPath
        d={ring ?? LOOPS[drawn % LOOPS.length]}
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeDasharray={[length, length]}
        animatedProps={progress}
      />
    </LoopBox>
  );
}

/** A day on which something was written, and nothing is open. */
export function DayRing({ size }: { size: number }) {
  const { colors } = useTheme();
  const ring = useRing();
  return (
    <LoopBox size={size}>
      <PenStroke d={ring ?? LOOPS[0]} stroke={colors.outline} strokeWidth={1.6} opacity={0.55} />
    </LoopBox>
  );
}

/** A day on which something is still open. */
export function OpenWave({ size }: { size: number }) {
  return (
    <Svg
      width={18}
      height={6}
      viewBox="0 0 18 6"
      aria-hidden
      style={[styles.over, { left: SIDE + (size - 18) / 2, top: TOP + size / 2 + 11 }]}
    >
      <PenStroke d="M1.5 3.5q2-3 4 0t4 0 4 0 3-1" stroke={useAccent()} strokeWidth={1.8} />
    </Svg>
  );
}

/** Something is planned on a later day, or a page is dated on it. */
export function DaySquiggle({ size, strong }: { size: number; strong: boolean }) {
  const accent = useAccent();
  return (
    <Svg
      width={14}
      height={5}
      viewBox="0 0 14 5"
      aria-hidden
      style={[styles.over, { left: SIDE + (size - 14) / 2, top: TOP + size }]}
    >
      <PenStroke d="M1 3q3-3 6 0t6 0" stroke={strong ? accent : '#8A93A1'} strokeWidth={1.5} />
    </Svg>
  );
}

const styles = StyleSheet.create({ over: { position: 'absolute', pointerEvents: 'none' } });
