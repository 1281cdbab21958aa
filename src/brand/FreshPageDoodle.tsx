import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { mix } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { BRAND } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { bounce } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useVoice } from '@/voice/say';
import { dailyPick } from '@/voice/voice';
import { LogoMark } from './LogoMark';
import { Prompt } from './Prompt';
import { useSquiggleInk } from './useSquiggleInk';

/**
 * Shown on an empty Today: the application's mark, which the user can colour in by tapping, and a line for
 * the day.
 */
export function FreshPageDoodle({ dayKey }: { dayKey: DayKey }) {
  const styles = themed(useTheme());
  const line = dailyPick(useVoice().empty, dayKey);
  const isPrompt = line.startsWith('>');
  return (
    <View style={styles.middle} aria-hidden importantForAccessibility="no-hide-descendants">
      <Doodle />
      {isPrompt ? (
        <Prompt text={line} style={styles.line} />
      ) : (
        <Text style={styles.line}>{line}</Text>
      )}
    </View>
  );
}

/** The number of taps that colour the letter completely. */
const FULL = 4;

function Doodle() {
  const { dark } = useTheme();
  const [taps, setTaps] = useState(0);
  const canFill = useNotes(({ settings }) => settings.funExtras) && taps < FULL;
  const screensaverRuns = useUI((ui) => ui.dvd);
  const jump = useJump();
  const ink = useSquiggleInk(BRAND.blue);

  const fill = () => {
    setTaps(taps + 1);
    void (taps + 1 < FULL ? impactAsync('light') : notificationAsync('success'));
    jump.play();
  };
  return (
    <Animated.View style={[jump.style, screensaverRuns && { opacity: 0 }]}>
      <Pressable accessible={false} tabIndex={-1} hitSlop={12} disabled={!canFill} onPress={fill}>
        <LogoMark
          size={89}
          color={mix(dark ? '#3A465E' : '#C3CAD4', ink, taps / FULL)}
          accent={ink}
        />
      </Pressable>
    </Animated.View>
  );
}

function useJump() {
  const reduced = useReducedMotion();
  const scale = useSharedValue(1);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const play = () => {
    if (!reduced) scale.set(withSequence(withTiming(1.08, { duration: 90 }), bounce(1)));
  };
  return { style, play };
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { alignItems: 'center', gap: 16, paddingTop: 96, userSelect: 'none' },
  line: { ...brand.address, color: colors.endLine, textAlign: 'center' },
}));
