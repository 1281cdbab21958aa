import { addPlay, playGap } from '@/model/game/playTime';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { fresh, save } from './kit/saved';
import { say } from './kit/tell';

const KEPT_FROM: Millis = 10_000;

// Of all cards together, and only until it is kept.
let lastTouch: Millis | null = null;
let pending: Millis = 0;

/** Counts the time since the last touch as play. */
export function countTouch(): void {
  const moment = now();
  pending += playGap(lastTouch, moment);
  lastTouch = moment;
  if (pending >= KEPT_FROM) keepPlay();
}

/** Keeps what was played when the card goes, or the application. The pause after it is none. */
export function endPlay(): void {
  lastTouch = null;
  if (pending > 0) keepPlay();
}

function keepPlay(): void {
  const { w, unlocked } = addPlay(fresh(), pending);
  pending = 0;
  save(w);
  if (!unlocked) return;
  say(
    '⚔️ An hour with Sir Vuvazeruvud! He can stay on Today without Crazy Style: Settings › Sir Vuvazeruvud',
    5000,
  );
}
