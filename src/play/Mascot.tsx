import { memo, useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg from 'react-native-svg';
import { SQUIGGLE_WAVES } from '@/brand/MiniSquiggle';
import type { Millis } from '@/model/records';
import { after, uptime } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useAccent, useTheme } from '@/theme/useTheme';
import { exactImpactAsync } from '@/ui/haptics';
import { type Clip, makeKeyframes } from '@/ui/motion/keyframes';
import { gently } from '@/ui/motion/motionCurves';
import { whileIdle } from '@/ui/motion/whileIdle';
import { Flying } from './effects/Flying';
import { clipToRest, type Played, swing, swinging, usePlayed } from './effects/usePlayed';

const TABS = 4;
/** The height of the tab bar, without the phone's safe area. */
const BAR = 76;
const WIDTH = 34;
/** Not enlarged at the top and left, where the checkbox of the lowest visible item may be. */
const REACH = { top: 0, left: 0, right: 10, bottom: 10 };

/** A squiggle with eyes that stands on the tab bar above the current tab, and hops to the next one. */
export const Mascot = memo(function Mascot({ tab }: { tab: number }) {
  const { colors } = useTheme();
  const accent = useAccent();
  const { bottom } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const spot = (width * (tab + 0.5)) / TABS;
  const { moved, jump } = useMoves(tab, spot);
  const stirred = useStirring();
  const place = { left: spot - WIDTH / 2, bottom: bottom + BAR - 3 };
  return (
    <View style={styles.foot}>
      <Flying {...moved} style={[styles.mascot, place]}>
        <Pressable
          role="button"
          aria-label="Squiggle, the tab mascot"
          hitSlop={REACH}
          style={styles.body}
          onPress={jump}
        >
          <Flying {...stirred} style={styles.stirring}>
            <Eyes />
            <Svg width={34} height={15} viewBox="-2 -1 30 13">
              {/* An outline, so that it stands out from the text behind it. */}
              <PenStroke d={SQUIGGLE_WAVES} stroke={colors.background} strokeWidth={5.4} />
              <PenStroke d={SQUIGGLE_WAVES} stroke={accent} strokeWidth={2.8} />
            </Svg>
          </Flying>
        </Pressable>
      </Flying>
    </View>
  );
});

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

// The mascot only moves by keyframes. Between two animations nothing runs but a timer.

/** The mascot's position at a time after it left, relative to where it lands. */
type Way = (ms: Millis) => { readonly x: number; readonly y: number };

/** Animates the hop when the tab changes. When the window's width changes, the mascot just appears in its new place. */
function useMoves(tab: number, spot: number) {
  const [moved, play] = usePlayed();
  const last = useRef({ tab, spot });
  const going = useRef<{ way: Way; since: Millis }>({ way: () => ({ x: 0, y: 0 }), since: 0 });

  // Before the browser paints: otherwise the mascot would be seen where it lands before it hops there.
  useLayoutEffect(() => {
    const tabs = Math.abs(tab - last.current.tab);
    const aside = last.current.spot - spot;
    last.current = { tab, spot };
    if (tabs === 0) return;
    const { way: before, since } = going.current;
    const { x, y } = before(uptime() - since);
    const flight = 320 + 90 * tabs;
    const way = leap({ x: x + aside, y }, 26 + 10 * tabs, flight);
    going.current = { way, since: uptime() };
    play(clipToRest(flight + WOBBLE_MS, (ms) => ({ ...way(ms), ...landed(ms - flight) })));
    return after(flight, () => void exactImpactAsync('light'));
  }, [tab, spot, play]);

  const jump = useCallback(() => {
    void exactImpactAsync('heavy');
    going.current = { way: UPWARDS, since: uptime() };
    play(JUMP);
  }, [play]);
  return { moved, jump };
}

/** A leap in the shape of a thrown ball's path. */
const leap =
  (from: ReturnType<Way>, height: number, duration: Millis): Way =>
  (ms) => {
    const along = Math.min(1, ms / duration);
    const rising = 1 - (1 - Math.min(1, 2 * along)) ** 2;
    const falling = Math.max(0, 2 * along - 1) ** 2;
    const y = falling > 0 ? -height * (1 - falling) : from.y - (height + from.y) * rising;
    return { x: from.x * (1 - gently(along)), y };
  };

const squashAt = swinging([[70, 1]]);
const wobbleAt = swinging([
  [90, 1],
  [200, -1],
  [310, 0.5],
]);
const WOBBLE_MS: Millis = 310;

/** The mascot's shape while it lands: wider and flatter. */
function squashed(ms: Millis) {
  const squash = squashAt(ms);
  const scale = 1 + 0.25 * squash;
  return { opacity: 1, scale, scaleY: (1 - 0.3 * squash) / scale };
}
const landed = (ms: Millis) => ({ ...squashed(ms), degrees: 14 * wobbleAt(ms) });

const JUMP_MS: Millis = 520;
const UPWARDS = leap({ x: 0, y: 0 }, 46, JUMP_MS);
const JUMP = clipToRest(JUMP_MS + 70, (ms) => ({
  ...UPWARDS(ms),
  ...squashed(ms - JUMP_MS),
  degrees: 360 * gently(ms / JUMP_MS),
}));

const BLINK_EVERY_MS: Millis = 3360;
const STIR_EVERY_MS: Millis = 7000;

const BLINK: Clip = {
  duration: 160,
  keyframes: makeKeyframes(8, (progress) => ({
    opacity: 1,
    scaleY: 1 - 0.9 * Math.sin(Math.PI * progress),
  })),
};
const TILT = swing(
  [
    [160, 1],
    [360, -1],
  ],
  (tilt) => ({ opacity: 1, degrees: 11 * tilt }),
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

const styles = StyleSheet.create({
  // Without a height: if it covered notes, the browser would repeat its hit test at each wheel event.
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  mascot: { position: 'absolute', width: WIDTH, height: 26, transformOrigin: 'bottom' },
  body: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 3.4 },
  stirring: { alignItems: 'center', transformOrigin: 'bottom' },
  eyes: { flexDirection: 'row', gap: 1.4, marginBottom: -6.4, zIndex: 1 },
  eye: { width: 8.4, height: 9.8, borderRadius: 4.2, borderWidth: 1.2 },
  glint: { position: 'absolute', left: 3.2, top: 1.2, width: 2, height: 2, borderRadius: 1 },
});
