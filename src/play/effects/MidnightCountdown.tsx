import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { countdownNumber, midnightNear, msToCountdown } from '@/model/play/midnight';
import type { Millis } from '@/model/records';
import { currentAppState, onAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useWriting } from '@/state/useWriting';
import { BRAND_FONT } from '@/theme/fonts';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { exactImpactAsync, notificationAsync } from '@/ui/haptics';
import { popIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { OVERLAY } from '@/ui/overlay';
import { setOff, useEffects } from './effects';
import { startParty } from './startParty';

const CHEER_MS: Millis = 3200;
const SECOND_FIREWORKS_MS: Millis = 1400;

/** Counts down the last ten seconds of a day, unless the user is writing. */
export function MidnightCountdown() {
  const [target, setTarget] = useState<Millis | null>(null);
  const test = useEffects(({ midnightTest }) => midnightTest);
  useEffect(() => (target === null ? waitForMidnight(setTarget) : undefined), [target]);
  const at = test || target;
  if (!at) return null;
  const end = () => {
    setTarget(null);
    useEffects.setState({ midnightTest: 0 });
  };
  return <Countdown key={at} target={at} onDone={end} />;
}

/** Calls `tell` with the next midnight when its countdown begins, or when the user returns during the countdown. */
function waitForMidnight(tell: (midnight: Millis) => void): () => void {
  let cancel = () => {};
  const wait = () => {
    cancel();
    cancel = after(msToCountdown(now()), () => {
      if (currentAppState() !== 'active') return;
      // The timer may be late. Then the countdown is over, but the new day is still celebrated.
      const midnight = midnightNear(now());
      if (midnight === null) wait();
      else tell(midnight);
    });
  };
  wait();
  const stop = onAppState((state) => state === 'active' && wait());
  return () => {
    cancel();
    stop();
  };
}

function Countdown({ target, onDone }: { target: Millis; onDone: () => void }) {
  const styles = themed(useTheme());
  const { top } = useSafeAreaInsets();
  const isWriting = useWriting();
  const n = useCountdown(target, onDone);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is over once.
  useEffect(() => {
    if (n > 0) return;
    celebrate();
    const more = after(SECOND_FIREWORKS_MS, () => isFree() && setOff('fireworks'));
    const done = after(CHEER_MS, onDone);
    return () => {
      more();
      done();
    };
  }, [n === 0]);
  return (
    <View style={[styles.over, { paddingTop: top }]} aria-live="polite">
      {!isWriting && <Pop key={n} text={n > 0 ? String(n) : 'NEW DAY!\n🎉'} big={n > 0} />}
    </View>
  );
}

/** The number to show. Calls `onDone` if the user sets the clock back, as midnight is hours away again. */
function useCountdown(target: Millis, onDone: () => void): number {
  const [n, show] = useState(() => countdownNumber(target - now()));
  useEffect(() => {
    const left = target - now();
    if (left <= 0) return show(0);
    // The time until the next number is due.
    const untilNext = left - 1000 * (countdownNumber(left) - 1);
    return after(untilNext, () => {
      const leftNow = target - now();
      if (leftNow > left) return onDone();
      const next = countdownNumber(leftNow);
      if (next > 0 && isFree()) void exactImpactAsync(next > 3 ? 'light' : 'heavy');
      show(next);
    });
  });
  return n;
}

/** Whether the user isn't writing, and may be interrupted. */
const isFree = () => useUI.getState().editing === null;

function celebrate(): void {
  if (!isFree()) return;
  void notificationAsync('success');
  setOff('fireworks', 'confetti');
  startParty();
}

function Pop({ text, big }: { text: string; big: boolean }) {
  const styles = themed(useTheme());
  return (
    <Animated.View style={[styles.pill, popIn(useReducedMotion())]}>
      <Text allowFontScaling={false} style={[styles.text, big ? styles.number : styles.cheer]}>
        {text}
      </Text>
    </Animated.View>
  );
}

const themed = makeStyles(({ colors }) => ({
  over: OVERLAY,
  pill: {
    minWidth: 150,
    paddingHorizontal: 28,
    paddingVertical: 14,
    borderRadius: 36,
    backgroundColor: colors.text,
  },
  text: { fontFamily: BRAND_FONT.semibold, textAlign: 'center', color: colors.background },
  number: { fontSize: 96, lineHeight: 110 },
  cheer: { fontSize: 44, lineHeight: 54 },
}));
