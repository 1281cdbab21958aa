import { Easing, withRepeat, withSequence, withTiming } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { notificationAsync, selectionAsync } from '@/ui/haptics';
import { bounce, move } from '@/ui/motion/motion';
import { POP } from '@/ui/motion/motionCurves';
import { whileIdle } from '@/ui/motion/whileIdle';
import { followPulls } from '@/ui/pull/followPulls';
import { trick } from './moves';
import { playPulls } from './playPulls';
import { SLEEPY_AFTER_MS, squiggleMood, TAP_GAP_MS, tapTrick, WAVE_CHANCE } from './squiggleMood';

/** The background job that animates the squiggle. */
export function playTricks(): () => void {
  const stops = [
    followPulls(),
    playPulls(),
    answerTaps(),
    sleepWhenLeftAlone(),
    waveOnce(),
    squiggleMood(new Date())?.shiver ? whileIdle(keepShivering) : () => {},
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

const to = (value: number, duration: Millis) => withTiming(value, { duration });

function answerTaps(): () => void {
  let count = 0;
  let last: Millis = 0;
  return hearOf('squiggleTapped', () => {
    count = now() - last <= TAP_GAP_MS ? count + 1 : 1;
    last = now();
    const answer = tapTrick(count);
    if (answer === 'spin') spin();
    else if (answer === 'dizzy') {
      count = 0;
      beDizzy();
    } else void selectionAsync();
  });
}

function spin(): void {
  void notificationAsync('success');
  const up = withTiming(-9, { duration: 200, easing: Easing.out(Easing.quad) });
  trick.lift.set(withSequence(up, bounce(0)));
  trick.spin.set(withSequence(move(POP, 360, 650), to(0, 0)));
}

function beDizzy(): void {
  void notificationAsync('warning');
  trick.wobble.set(withSequence(rock(12, 1, 110), to(0, 200)));
}

const rock = (times: number, far: number, duration: Millis) =>
  withRepeat(withSequence(to(far, duration), to(-far, duration)), times);

/** Flattens the squiggle when the user hasn't touched the screen for a while, as if it slept. */
function sleepWhenLeftAlone(): () => void {
  let isAsleep = false;
  const wait = () =>
    after(SLEEPY_AFTER_MS, () => {
      isAsleep = true;
      trick.scaleY.set(withTiming(0.35, { duration: 1600, easing: Easing.inOut(Easing.quad) }));
    });
  let cancel = wait();
  const stopHearing = hearOf('touched', () => {
    cancel();
    cancel = wait();
    if (isAsleep) trick.scaleY.set(bounce(1));
    isAsleep = false;
  });
  return () => {
    cancel();
    stopHearing();
    trick.scaleY.set(1);
  };
}

/** At some starts of the application the squiggle waves. */
function waveOnce(): () => void {
  if (Math.random() >= WAVE_CHANCE) return () => {};
  return after(900, () => trick.wobble.set(withSequence(rock(3, 0.6, 160), to(0, 160))));
}

const SHIVER = [1.5, -1.5, 1.2, -1.2, 0.8, 0];
const SHIVER_EVERY_MS: Millis = 5000;

function keepShivering(): () => void {
  const shiver = () => {
    trick.shiver.set(withSequence(...SHIVER.map((place) => to(place, 45))));
    cancel = after(SHIVER_EVERY_MS, shiver);
  };
  let cancel = after(SHIVER_EVERY_MS, shiver);
  return () => cancel();
}
