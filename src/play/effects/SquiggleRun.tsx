import { usePathname } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { SQUIGGLE_WAVES } from '@/brand/MiniSquiggle';
import { squiggleAway, wordmarkSpot } from '@/brand/tricks/moves';
import { MARK_BOX, MARK_VIEW, useWornMark } from '@/brand/useWornMark';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useAccent, useTheme } from '@/theme/useTheme';
import { exactImpactAsync, notificationAsync } from '@/ui/haptics';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { onceSeen } from '@/ui/timing/onceSeen';
import { useEffects } from './effects';
import { Flying } from './Flying';
import { BIG, LANDED, RETURNED, runPath } from './runPath';

const RUN_MS: Millis = 3800;
/** The application's name must be above this, at the top of the window. */
const LOWEST = 160;

type Start = { readonly key: number; readonly x: number; readonly y: number };

/** The squiggle jumps off the application's name, runs once around the window, and jumps back. */
export function SquiggleRun() {
  const asked = useEffects(({ squiggleRun }) => squiggleRun);
  const isToday = usePathname() === '/';
  const reduced = useReducedMotion();
  const answered = useRef(asked);
  const [start, setStart] = useState<Start | null>(null);
  useEffect(() => {
    if (answered.current === asked) return;
    answered.current = asked;
    // Skip it if the user couldn't see it now, or if the squiggle is already running.
    if (!isToday || reduced || start || useUI.getState().editing) return;
    wordmarkSpot.view?.measureInWindow((x, y, width, height) => {
      if (width === 0 || y < 0 || y > LOWEST) return;
      setStart({ key: asked, x: x + 0.935 * width, y: y + 0.88 * height });
    });
  }, [asked, isToday, reduced, start]);
  return start && !reduced && <Runner {...start} key={start.key} onDone={() => setStart(null)} />;
}

function Runner({ x, y, onDone }: Omit<Start, 'key'> & { onDone: () => void }) {
  const { width, height } = useWindowDimensions();
  const mark = useWornMark();
  const [{ way, limbs }] = useState(() => runKeyframes({ x, y }, width, 0.42 * height));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once.
  useEffect(() => {
    squiggleAway.set(1);
    void exactImpactAsync('light');
    const stops = [
      after(LANDED * RUN_MS, () => void exactImpactAsync('heavy')),
      after(RETURNED * RUN_MS, () => void exactImpactAsync('medium')),
      after(RUN_MS, () => {
        void notificationAsync('success');
        onDone();
      }),
      // It is back at once when the user begins to write.
      hearOf('editBegun', () => onceSeen(onDone)),
    ];
    return () => {
      for (const stop of stops) stop();
      squiggleAway.set(0);
    };
  }, []);
  return (
    <View style={styles.over} aria-hidden>
      <Flying keyframes={way} duration={RUN_MS} style={styles.runner}>
        <Flying keyframes={limbs} duration={RUN_MS} style={styles.limbs}>
          <Legs />
        </Flying>
        <Body mark={mark} />
        {!mark && (
          <Flying keyframes={limbs} duration={RUN_MS} style={styles.limbs}>
            <Eyes />
          </Flying>
        )}
      </Flying>
    </View>
  );
}

/** Rendered at its largest size and scaled down, because a view that is scaled up while it moves is blurred. */
const SIZE = { width: 13.5 * BIG, height: 5.7 * BIG };
const RUN_STEPS = 200;

function runKeyframes(
  home: { readonly x: number; readonly y: number },
  width: number,
  ground: number,
) {
  const way = makeKeyframes(RUN_STEPS, (progress) => {
    const place = runPath(progress, home, width, ground);
    return {
      // Invisible while it jumps from the left edge to the right one.
      opacity: Math.abs(progress - 0.5) < 0.006 ? 0 : 1,
      x: place.x - SIZE.width / 2,
      y: place.y - SIZE.height / 2,
      scale: place.size / BIG,
    };
  });
  /** At both ends of the run it has no limbs, and looks like the squiggle in the name. */
  const limbs = makeKeyframes(50, (progress) => ({
    opacity: Number(progress > 0.12 && progress < 0.88),
  }));
  return { way, limbs };
}

function Body({ mark }: { mark: ReturnType<typeof useWornMark> }) {
  const { colors } = useTheme();
  const accent = useAccent();
  if (!mark) {
    return (
      <Svg {...SIZE} viewBox="0 0 26 11">
        {/* An outline, so that it stands out from the notes beneath. */}
        <PenStroke d={SQUIGGLE_WAVES} stroke={colors.background} strokeWidth={4.4} />
        <PenStroke d={SQUIGGLE_WAVES} stroke={accent} strokeWidth={2.8} />
      </Svg>
    );
  }
  const box = { width: MARK_BOX.width * UNIT, height: MARK_BOX.height * UNIT };
  return (
    <View style={[styles.mark, inMark([MARK_BOX.left, MARK_BOX.top])]}>
      <Svg {...box} viewBox={MARK_VIEW}>
        {mark(8.5)}
      </Svg>
    </View>
  );
}

const UNIT = 0.231 * BIG;

/** Converts a point of a theme's mark into the runner's box, with the middle of its wave in the middle of the box. */
const inMark = ([x, y]: readonly [x: number, y: number]) => ({
  left: SIZE.width / 2 + (x - 38) * UNIT,
  top: SIZE.height / 2 + (y - 16) * UNIT,
});

/** Where the legs join a mark that isn't shaped like the squiggle: at its lowest point. Emoji are further left. */
const FEET: Readonly<Record<string, readonly [x: number, y: number]>> = {
  donut: [23, 31],
  banana: [40, 30],
  bow: [38, 27],
  ball: [59, 25],
  target: [59, 22],
  rocket: [58, 12],
};
const footOf = (mark: string) =>
  own(FEET, mark) ?? (mark.startsWith('glyph:') ? [24, 35] : [38, 20]);

function Legs() {
  const { colors, plus } = useTheme();
  const { left, top } = inMark(plus ? footOf(plus.mark) : [38, 22]);
  const leg = [styles.leg, { top, backgroundColor: colors.text, borderColor: colors.background }];
  return (
    <>
      <Animated.View style={[leg, { left: left - 9 }, STRIDE]} />
      <Animated.View style={[leg, { left: left + 3 }, STRIDE, styles.otherLeg]} />
    </>
  );
}

/** Only for the squiggle itself. Many themes' marks have a face already. */
function Eyes() {
  const { colors } = useTheme();
  const eye = [styles.eye, { backgroundColor: colors.text, borderColor: colors.background }];
  const glint = [styles.glint, { backgroundColor: colors.background }];
  return [14, 24].map((left) => (
    <View key={left} style={[eye, { left }]}>
      <View style={glint} />
    </View>
  ));
}

const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });
const STRIDE = {
  animationName: { from: turned(35), to: turned(-35) },
  animationDuration: 140,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
} as const;

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  runner: { position: 'absolute', left: 0, top: 0, ...SIZE },
  limbs: StyleSheet.absoluteFill,
  mark: { position: 'absolute' },
  eye: {
    position: 'absolute',
    top: -3,
    width: 11,
    height: 13,
    borderRadius: 5.5,
    borderWidth: 1.2,
  },
  /** At the side of the eye, because the squiggle looks where it runs. */
  glint: { position: 'absolute', left: 1.4, top: 2, width: 3, height: 3, borderRadius: 1.5 },
  leg: {
    position: 'absolute',
    width: 6.4,
    height: 15,
    borderRadius: 3.2,
    borderWidth: 0.7,
    transformOrigin: 'top',
  },
  otherLeg: { animationDirection: 'alternate-reverse' },
});
