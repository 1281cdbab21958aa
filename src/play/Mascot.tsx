import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg from 'react-native-svg';
import { SQUIGGLE_WAVES } from '@/brand/MiniSquiggle';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useAccent, useTheme } from '@/theme/useTheme';
import { exactImpactAsync } from '@/ui/haptics';
import { film } from '@/ui/motion/film';
import { bounce } from '@/ui/motion/motion';
import { whileIdle } from '@/ui/motion/whileIdle';
import { Flying } from './effects/Flying';
import { type Clip, type Played, swing, usePlayed } from './effects/usePlayed';

const TABS = 4;
/** Of the tab bar, above what the phone keeps free. */
const BAR = 76;
const WIDTH = 34;
/** Not above it nor before it: the box of the lowest item that shows may be there, and means more. */
const REACH = { top: 0, left: 0, right: 10, bottom: 10 };

const out = Easing.out(Easing.quad);
const into = Easing.in(Easing.quad);
const to = (value: number, duration: Millis, easing = Easing.inOut(Easing.quad)) =>
  withTiming(value, { duration, easing });
/** Up and down again, as a ball flies. */
const leap = (height: number, duration: Millis) =>
  withSequence(to(-height, duration / 2, out), to(0, duration / 2, into));

/** The squiggle with eyes. It stands on the bar above the current tab, and hops along to the next. */
export function Mascot({ tab }: { tab: number }) {
  const { colors } = useTheme();
  const accent = useAccent();
  const { bottom } = useSafeAreaInsets();
  const moves = useMoves(tab);
  const style = useMovedStyle(moves);
  const stirred = useStirring();
  return (
    <View style={styles.foot}>
      <Animated.View style={[styles.mascot, { bottom: bottom + BAR - 3 }, style]}>
        <Pressable
          role="button"
          aria-label="Squiggle, the tab mascot"
          hitSlop={REACH}
          style={styles.body}
          onPress={() => jump(moves)}
        >
          <Flying {...stirred} style={styles.stirring}>
            <Eyes />
            <Svg width={34} height={15} viewBox="-2 -1 30 13">
              {/* Sets it off from the text that it stands before. */}
              <PenStroke d={SQUIGGLE_WAVES} stroke={colors.background} strokeWidth={5.4} />
              <PenStroke d={SQUIGGLE_WAVES} stroke={accent} strokeWidth={2.8} />
            </Svg>
          </Flying>
        </Pressable>
      </Animated.View>
    </View>
  );
}

function Eyes() {
  const { colors } = useTheme();
  const [blinked, blink] = usePlayed();
  useEffect(() => whileIdle(() => every(BLINK_EVERY_MS, () => blink(BLINK))), [blink]);
  const eye = [styles.eye, { backgroundColor: colors.text, borderColor: colors.background }];
  return (
    <Flying {...blinked} style={styles.eyes}>
      {[0, 1].map((side) => (
        <View key={side} style={eye}>
          <View style={[styles.glint, { backgroundColor: colors.background }]} />
        </View>
      ))}
    </Flying>
  );
}

type Moves = Readonly<Record<'x' | 'lift' | 'squash' | 'tilt' | 'spin', SharedValue<number>>>;

/** Where it stands. It hops when the tab changes, and is there at once when the window does. */
function useMoves(tab: number): Moves {
  const { width } = useWindowDimensions();
  const spot = (width * (tab + 0.5)) / TABS;
  const x = useSharedValue(spot);
  const lift = useSharedValue(0);
  const squash = useSharedValue(0);
  const tilt = useSharedValue(0);
  const spin = useSharedValue(0);
  const last = useRef(tab);

  useEffect(() => {
    const tabs = Math.abs(tab - last.current);
    last.current = tab;
    if (tabs === 0) {
      x.set(spot);
      return;
    }
    const flight = 320 + 90 * tabs;
    x.set(to(spot, flight));
    lift.set(leap(26 + 10 * tabs, flight));
    return after(flight, () => {
      land(squash);
      tilt.set(withSequence(to(1, 90), to(-1, 110), to(0.5, 110), bounce(0)));
      void exactImpactAsync('light');
    });
  }, [tab, spot, x, lift, squash, tilt]);

  return { x, lift, squash, tilt, spin };
}

const land = (squash: SharedValue<number>) => squash.set(withSequence(to(1, 70), bounce(0)));

function jump({ lift, spin, squash }: Moves): void {
  void exactImpactAsync('heavy');
  lift.set(leap(46, 520));
  spin.set(withSequence(to(360, 520), to(0, 0)));
  after(520, () => land(squash));
}

const BLINK_EVERY_MS: Millis = 3360;
const STIR_EVERY_MS: Millis = 7000;

// What it does by itself is played by the phone or the browser, and between two times runs nothing but a timer.

const BLINK: Clip = {
  duration: 160,
  film: film(8, (progress) => ({ opacity: 1, flat: 1 - 0.9 * Math.sin(Math.PI * progress) })),
};
const TILT = swing(
  [
    [160, 1],
    [360, -1],
  ],
  (tilt) => ({ opacity: 1, turn: 11 * tilt }),
);
const LIFT = swing([[140, 1]], (lift) => ({ opacity: 1, y: -8 * lift }));

function useStirring(): Played {
  const [stirred, stir] = usePlayed();
  useEffect(
    () => whileIdle(() => every(STIR_EVERY_MS, () => stir(Math.random() < 0.5 ? TILT : LIFT))),
    [stir],
  );
  return stirred;
}

function useMovedStyle({ x, lift, squash, tilt, spin }: Moves) {
  return useAnimatedStyle(() => ({
    transform: [
      { translateX: x.get() - WIDTH / 2 },
      { translateY: lift.get() },
      { rotate: `${14 * tilt.get() + spin.get()}deg` },
      { scaleX: 1 + 0.25 * squash.get() },
      { scaleY: 1 - 0.3 * squash.get() },
    ],
  }));
}

const styles = StyleSheet.create({
  // Without a height: over the notes it would have the browser look for them anew at each turn of the wheel.
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  mascot: { position: 'absolute', left: 0, width: WIDTH, height: 26, transformOrigin: 'bottom' },
  body: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 3.4 },
  stirring: { alignItems: 'center', transformOrigin: 'bottom' },
  eyes: { flexDirection: 'row', gap: 1.4, marginBottom: -6.4, zIndex: 1 },
  eye: { width: 8.4, height: 9.8, borderRadius: 4.2, borderWidth: 1.2 },
  glint: { position: 'absolute', left: 3.2, top: 1.2, width: 2, height: 2, borderRadius: 1 },
});
