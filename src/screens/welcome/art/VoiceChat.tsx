import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { every } from '@/platform/clock/every';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { comeFromLeft, comeFromRight, fadeIn } from './entrances';
import { Text } from './Text';
import { TypingDots } from './TypingDots';

const TICK_MS: Millis = 650;
/** The ticks at which the request, the answer's dots and its words appear. */
const ASKED = 1;
const TYPING = 2;
const LAST = 4;

/** A chat in which the phone's assistant is asked to open Vellumary. */
export function VoiceChat({ active }: { active: boolean }) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const tick = useTicks(active, reduced);
  return (
    <View style={styles.column}>
      <View style={styles.chat}>
        {tick >= ASKED && (
          <Animated.View style={[styles.bubble, styles.asked, !reduced && comeFromRight(280)]}>
            <Text style={[styles.text, styles.askedText]}>“Hey Google, open Vellumary”</Text>
          </Animated.View>
        )}
        {tick >= TYPING && <Answer isTyping={tick === TYPING && !reduced} />}
      </View>
      <View style={styles.shortcuts}>
        <Text style={styles.caption}>Hold the app icon</Text>
        <Text style={styles.text}>＋ New note</Text>
        <Text style={styles.text}>☑ New checklist</Text>
      </View>
    </View>
  );
}

function Answer({ isTyping }: { isTyping: boolean }) {
  const theme = useTheme();
  const styles = themed(theme);
  const reduced = useReducedMotion();
  return (
    <Animated.View style={[styles.bubble, styles.answer, !reduced && comeFromLeft(280)]}>
      <Text style={styles.caption}>Google</Text>
      {isTyping ? (
        <TypingDots color={theme.colors.secondary} />
      ) : (
        <Animated.Text allowFontScaling={false} style={[styles.text, !reduced && fadeIn(180)]}>
          Opening Vellumary…
        </Animated.Text>
      )}
    </Animated.View>
  );
}

function useTicks(active: boolean, reduced: boolean): number {
  const [tick, setTick] = useState(0);
  useEffect(() => {
    if (!active) return;
    if (reduced) setTick(LAST);
    const stop = every(TICK_MS, () => setTick((last) => Math.min(last + 1, LAST)));
    return () => {
      stop();
      setTick(0);
    };
  }, [active, reduced]);
  return tick;
}

const themed = makeStyles(({ brand, colors, dark }) => ({
  column: { width: 300, gap: 10 },
  // Whole from the start, so that nothing below it jumps.
  chat: { minHeight: 120, gap: 8 },
  bubble: { maxWidth: 250, paddingHorizontal: 14, paddingVertical: 9, borderRadius: 18 },
  asked: {
    alignSelf: 'flex-end',
    borderBottomRightRadius: 6,
    backgroundColor: colors.accent,
  },
  answer: {
    alignSelf: 'flex-start',
    borderBottomLeftRadius: 6,
    backgroundColor: dark ? colors.cell : colors.subtle,
  },
  text: { ...brand.secondary, color: colors.text },
  askedText: { color: colors.onAccent },
  caption: { ...brand.secondaryStrong, fontSize: 11, lineHeight: 15, color: colors.secondary },
  shortcuts: {
    alignSelf: 'flex-start',
    gap: 6,
    padding: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
}));
