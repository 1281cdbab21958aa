import { usePathname } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { SQUIGGLE_WAVES } from '@/brand/MiniSquiggle';
import { squiggleAway, wordmarkSpot } from '@/brand/tricks/moves';
import { MARK_BOX, MARK_VIEW, useWornMark } from '@/brand/useWornMark';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useAccent, useTheme } from '@/theme/useTheme';
import { exactImpactAsync, notificationAsync } from '@/ui/haptics';
import { film } from '@/ui/motion/film';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useEffects } from './effects';
import { Flying } from './Flying';
import { BIG, LANDED, RETURNED, runPath } from './runPath';

const RUN_MS: Millis = 3800;
/** The name is at the top of the window and not scrolled away. */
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
    // Who can't see it now doesn't want it later.
    if (!isToday || reduced || useUI.getState().editing) return;
    wordmarkSpot.view?.measureInWindow((x, y, width, height) => {
      if (width === 0 || y < 0 || y > LOWEST) return;
      setStart({ key: asked, x: x + 0.935 * width, y: y + 0.88 * height });
    });
  }, [asked, isToday, reduced]);
  return start && !reduced && <Runner {...start} key={start.key} onDone={() => setStart(null)} />;
}

function Runner({ x, y, onDone }: Omit<Start, 'key'> & { onDone: () => void }) {
  const { width, height } = useWindowDimensions();
  const mark = useWornMark();
  const [{ way, limbs }] = useState(() => runFilms({ x, y }, width, 0.42 * height));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once.
  useEffect(() => {
    squiggleAway.set(1);
    void exactImpactAsync('light');
    const timers = [
      after(LANDED * RUN_MS, () => void exactImpactAsync('heavy')),
      after(RETURNED * RUN_MS, () => void exactImpactAsync('medium')),
      after(RUN_MS, () => {
        void notificationAsync('success');
        onDone();
      }),
    ];
    return () => {
      for (const cancel of timers) cancel();
      squiggleAway.set(0);
    };
  }, []);
  return (
    <View style={styles.over} aria-hidden>
      <Flying film={way} duration={RUN_MS} style={styles.runner}>
        <Flying film={limbs} duration={RUN_MS} style={styles.limbs}>
          <Limbs hasFace={mark !== null} />
        </Flying>
        <Body mark={mark} />
      </Flying>
    </View>
  );
}

/** As large as it gets: what is enlarged while it moves is blurred. */
const SIZE = { width: 13.5 * BIG, height: 5.7 * BIG };
const PICTURES = 200;

function runFilms(home: { readonly x: number; readonly y: number }, width: number, ground: number) {
  const way = film(PICTURES, (progress) => {
    const place = runPath(progress, home, width, ground);
    return {
      // Beyond one edge it goes to the other.
      opacity: Math.abs(progress - 0.5) < 0.006 ? 0 : 1,
      x: place.x - SIZE.width / 2,
      y: place.y - SIZE.height / 2,
      scale: place.size / BIG,
    };
  });
  /** It looks like itself when it leaves, and when it is back. */
  const limbs = film(50, (progress) => ({ opacity: Number(progress > 0.12 && progress < 0.88) }));
  return { way, limbs };
}

function Body({ mark }: { mark: ReturnType<typeof useWornMark> }) {
  const accent = useAccent();
  if (!mark) {
    return (
      <Svg {...SIZE} viewBox="0 0 26 11">
        <PenStroke d={SQUIGGLE_WAVES} stroke={accent} strokeWidth={2.8} />
      </Svg>
    );
  }
  const unit = 0.231 * BIG;
  const box = { width: MARK_BOX.width * unit, height: MARK_BOX.height * unit };
  const place = {
    left: (SIZE.width - box.width) / 2,
    top: SIZE.height / 2 + (MARK_BOX.top - 16) * unit,
  };
  return (
    <View style={[styles.mark, place]}>
      <Svg {...box} viewBox={MARK_VIEW}>
        {mark(8.5)}
      </Svg>
    </View>
  );
}

/** What a theme has in the squiggle's place needs no eyes: many have a face. */
function Limbs({ hasFace }: { hasFace: boolean }) {
  const { colors } = useTheme();
  const eye = [styles.eye, { backgroundColor: colors.text, borderColor: colors.background }];
  const leg = [styles.leg, { backgroundColor: colors.text }];
  return (
    <>
      {!hasFace && <View style={[eye, { left: 17 }]} />}
      {!hasFace && <View style={[eye, { left: 25 }]} />}
      <Animated.View style={[leg, { left: 20 }, STRIDE]} />
      <Animated.View style={[leg, { left: 33 }, STRIDE, styles.otherLeg]} />
    </>
  );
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
  limbs: { ...StyleSheet.absoluteFill, zIndex: 1 },
  mark: { position: 'absolute' },
  eye: {
    position: 'absolute',
    top: -8,
    width: 7.5,
    height: 9,
    borderRadius: 3.75,
    borderWidth: 1.2,
  },
  leg: {
    position: 'absolute',
    top: SIZE.height - 5,
    width: 5,
    height: 14,
    borderRadius: 2.5,
    transformOrigin: 'top',
  },
  otherLeg: { animationDirection: 'alternate-reverse' },
});
