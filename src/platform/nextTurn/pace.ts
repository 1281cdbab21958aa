import { now } from '@/platform/clock';
import { nextTurn } from '@/platform/nextTurn';

/** How much is done, from 0 to 1. */
export type OnProgress = (done: number) => void;

/** Long work awaits this between its steps, and tells how much of it is done. */
export type Pace = (done: number) => Promise<void>;

/** Short enough for a finger that scrolls meanwhile. */
const SLICE_MS = 8;

/** Works in slices, between which the application does everything else. */
export function inSlices(onProgress: OnProgress): Pace {
  let end = now() + SLICE_MS;
  return async (done) => {
    if (now() < end) return;
    onProgress(done);
    await nextTurn();
    end = now() + SLICE_MS;
  };
}

/** Part of some work that is one work in itself. */
export const within =
  (pace: Pace, index: number, count: number): Pace =>
  (done) =>
    pace((index + done) / count);

/** Works without a stop. */
export const atOnce: Pace = async () => {};
