import { now } from '@/platform/clock';
import { nextTurn } from '@/platform/nextTurn';

/** Called with the progress, from 0 to 1. */
export type OnProgress = (done: number) => void;

/** Long work must await this between its steps, with its progress from 0 to 1. */
export type Pace = (done: number) => Promise<void>;

/** Short enough to keep scrolling smooth meanwhile. */
const SLICE_MS = 8;

/** A pace that lets the application handle other events every few milliseconds. */
export function inSlices(onProgress: OnProgress): Pace {
  let end = now() + SLICE_MS;
  return async (done) => {
    if (now() < end) return;
    onProgress(done);
    await nextTurn();
    end = now() + SLICE_MS;
  };
}

/** The pace for part `index` of `count` parts, each of which reports its own progress from 0 to 1. */
export const within =
  (pace: Pace, index: number, count: number): Pace =>
  (done) =>
    pace((index + done) / count);

/** A pace that never pauses. */
export const atOnce: Pace = async () => {};
