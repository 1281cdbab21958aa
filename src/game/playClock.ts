import { addPlay, playGap } from '@/model/game/playTime';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { currentSave, save } from './kit/saved';
import { say } from './kit/tell';

/** Play time is saved in steps of at least this. */
const KEPT_FROM: Millis = 10_000;

// The last touch and the time not saved yet, in module state because the game may be rendered more than once.
let lastTouch: Millis | null = null;
let pending: Millis = 0;

/** Counts the time since the last touch as play time. */
export function countTouch(): void {
  const moment = now();
  pending += playGap(lastTouch, moment);
  lastTouch = moment;
  if (pending >= KEPT_FROM) keepPlay();
}

/** Saves the play time when the user leaves. The time until the next touch doesn't count. */
export function endPlay(): void {
  lastTouch = null;
  if (pending > 0) keepPlay();
}

function keepPlay(): void {
  const { game, unlocked } = addPlay(currentSave(), pending);
  pending = 0;
  save(game);
  if (!unlocked) return;
  say(
    '⚔️ An hour with Sir Vuvazeruvud! He can stay on Today without Crazy Style: Settings › Sir Vuvazeruvud',
    5000,
  );
}
