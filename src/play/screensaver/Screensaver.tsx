import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { LogoMark } from '@/brand/LogoMark';
import { topOfTodayIds } from '@/model/notes/noteLists';
import { ownNoteIds } from '@/model/notes/ownNotes';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { BRAND } from '@/theme/palette';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { setOff } from '../effects/effects';
import { isKeptAwake } from './keepAwake';
import { type Motion, nextLeg } from './nextLeg';

const IDLE_MS: Millis = 10_000;
const MARK = { width: 120, height: 89 } as const;

/** Lets the logo drift over an empty Today when the user doesn't touch it for a while. */
export function Screensaver() {
  const today = useTodayKey();
  const isEmpty = useNotes(
    ({ data }) =>
      ownNoteIds(data, today, true).length === 0 && topOfTodayIds(data, today).length === 0,
  );
  // Not rendered over notes: above them, even an empty view makes the browser repeat its hit test at each wheel event.
  return isEmpty && <Drifting />;
}

function Drifting() {
  const reduced = useReducedMotion();
  const isInFront = usePathname() === '/';
  /** How far the logo can move. */
  const [room, setRoom] = useState({ width: 0, height: 0 });
  // In a small window the logo would only tremble.
  const hasRoom = Math.min(room.width, room.height) > MARK.width;
  const mayStart = isInFront && hasRoom && !reduced;
  useEffect(() => (mayStart ? whileIdle(waitForStillness) : undefined), [mayStart]);
  const runs = useUI(({ dvd }) => dvd);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setRoom({ width: width - MARK.width, height: height - MARK.height });
  };
  return (
    <View style={styles.over} aria-hidden onLayout={measure}>
      {runs && mayStart && <Bouncer key={`${room.width} ${room.height}`} room={room} />}
    </View>
  );
}

/** Starts the screensaver a while after the last touch, and ends it at the next one. */
function waitForStillness(): () => void {
  let cancel = () => {};
  const wait = () => {
    cancel();
    end();
    cancel = after(IDLE_MS, () => (isKeptAwake() ? wait() : useUI.setState({ dvd: true })));
  };
  wait();
  const stop = hearOf('touched', wait);
  return () => {
    stop();
    cancel();
    end();
  };
}

// `setState` calls all listeners of the store even without a change, so check first.
const end = () => useUI.getState().dvd && useUI.setState({ dvd: false });

const COLOURS = [
  '#2563EB',
  '#F472B6',
  '#FACC15',
  '#34D399',
  '#F97316',
  '#A78BFA',
  '#22D3EE',
  '#EF4444',
] as const;
const colourAt = (place: number) => COLOURS[place % COLOURS.length] ?? COLOURS[0];

type Run = Motion & { readonly bounces: number };

/** Moves the logo from wall to wall, each time with one CSS animation. */
function Bouncer({ room }: { room: { readonly width: number; readonly height: number } }) {
  const [run, setRun] = useState<Run>(() => ({
    x: room.width / 2,
    y: Math.min(room.height, 140),
    vx: 90,
    vy: 64.8,
    bounces: 0,
  }));
  const { bounces } = run;
  const { next, seconds } = nextLeg(run, room);
  useEffect(() => {
    const leg = nextLeg(run, room);
    return after(1000 * leg.seconds, () => {
      react(leg.hits);
      setRun({ ...leg.next, bounces: run.bounces + 1 });
    });
  }, [run, room]);
  const place = ({ x, y }: Motion) => ({ transform: [{ translateX: x }, { translateY: y }] });
  const way = {
    animationName: { from: place(run), to: place(next) },
    animationDuration: 1000 * seconds,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  } as const;
  return (
    <Animated.View style={[styles.mark, way]}>
      <LogoMark
        size={MARK.height}
        color={colourAt(bounces)}
        accent={bounces % COLOURS.length === 0 ? BRAND.blue : colourAt(bounces + 3)}
      />
    </Animated.View>
  );
}

function react(hits: 1 | 2): void {
  if (hits === 1) return void impactAsync('light');
  void notificationAsync('success');
  setOff('fireworks', 'confetti');
  useUI.getState().showToast({ kind: 'fun', message: 'IT HIT THE CORNER 🎉', durationMs: 2600 });
}

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  mark: { position: 'absolute', left: 0, top: 0 },
});
