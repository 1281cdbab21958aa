import { Easing, withDelay, withSequence, withTiming } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { bounce } from '@/ui/motion/motion';
import { slingFling, slingOrbit, slingShake, slingTension, todayPull } from './moves';

/** A pull builds up tension when the user holds it for this long. */
const SLING_HOLD_MS: Millis = 3000;
const CRAZY_HOLD_MS: Millis = 1200;
const RISE_MS: Millis = 1600;
const CRAZY_RISE_MS: Millis = 900;

const BEAT_MS: Millis = 60;
/** A pull counts as held from `HELD` points on, and until it is below `LOOSE`. */
const HELD = 60;
const LOOSE = 20;
const TENSE = 0.05;
const ORBIT_MS: Millis = 1300;
const LAND = { damping: 9, stiffness: 180, mass: 0.9 };

let tension = 0;
let stopBeats: (() => void) | null = null;

/** Animates squiggles and titles while the user pulls any list. */
export function playPulls(): () => void {
  const stops = [
    hearOf('pulled', (distance) => reportPull(distance, useNotes.getState().settings.funExtras)),
    hearOf('letGo', release),
    hearOf('screenOpened', release),
    onAppState(release),
  ];
  return () => {
    for (const stop of stops) stop();
    release();
  };
}

function release(): void {
  todayPull.set(bounce(0));
  releasePull();
}

function reportPull(distance: number, pulling: boolean): void {
  todayPull.set(pulling ? distance : 0);
  if (!pulling) return;
  if (distance > HELD) stopBeats ??= holdOn();
  else if (distance < LOOSE) releasePull();
}

/**
 * Builds up tension: the longer the user holds the pull, the more the squiggle trembles and the phone
 * vibrates.
 */
function holdOn(): () => void {
  const crazy = isCrazy();
  const hold = crazy ? CRAZY_HOLD_MS : SLING_HOLD_MS;
  const rise = crazy ? CRAZY_RISE_MS : RISE_MS;
  const since = now();
  let side = 1;
  let lastBuzz = 0;

  const beat = () => {
    cancel = after(BEAT_MS, beat);
    const time = now();
    tension = Math.min(1, (time - since - hold) / rise);
    side = -side;
    slingTension.set(withTiming(tension, { duration: 90 }));
    slingShake.set(withTiming(side * tension * 1.6, { duration: 55 }));
    if (time - lastBuzz <= 260 - 190 * tension) return;
    lastBuzz = time;
    void impactAsync(tension < 0.5 ? 'light' : tension < 1 ? 'medium' : 'heavy');
  };
  let cancel = after(hold, beat);
  return () => cancel();
}

function releasePull(): void {
  if (!stopBeats) return;
  stopBeats();
  stopBeats = null;
  const wasTense = tension > TENSE;
  tension = 0;
  slingTension.set(bounce(0));
  slingShake.set(withTiming(0, { duration: 60 }));
  if (!wasTense) return;
  void notificationAsync('success');
  if (isCrazy()) orbit();
  else fling();
}

function orbit(): void {
  const once = withTiming(1, { duration: ORBIT_MS, easing: Easing.inOut(Easing.cubic) });
  slingOrbit.set(0);
  slingOrbit.set(withSequence(once, withTiming(0, { duration: 0 })));
  after(ORBIT_MS, () => void impactAsync('heavy'));
}

function fling(): void {
  const away = withTiming(1, { duration: 420, easing: Easing.in(Easing.back(1.4)) });
  slingFling.set(withSequence(away, withDelay(1100, bounce(0, LAND))));
}
