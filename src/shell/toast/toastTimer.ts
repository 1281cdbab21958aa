import type { Millis } from '@/model/records';
import { after, uptime } from '@/platform/clock';

/** The shortest time that a toast stays after the user lets go of it. */
const LEAST_MS: Millis = 1500;

export type ToastTimer = {
  pause(): void;
  resume(): void;
  stop(): void;
  /** Adds to the time that is left. */
  extend(ms: Millis): void;
};

/** Calls `done` after a toast's time, which can be paused while the user touches it. */
export function startToastTimer(durationMs: Millis, done: () => void): ToastTimer {
  let left = durationMs;
  let startedAt = 0;
  let cancel: (() => void) | null = null;

  const run = () => {
    startedAt = uptime();
    cancel = after(left, done);
  };
  const stop = () => {
    cancel?.();
    cancel = null;
  };
  run();

  const pause = () => {
    if (!cancel) return;
    stop();
    left = Math.max(LEAST_MS, left - (uptime() - startedAt));
  };
  return {
    stop,
    pause,
    resume: () => {
      if (!cancel) run();
    },
    extend: (ms) => {
      const isRunning = cancel !== null;
      pause();
      left += ms;
      if (isRunning) run();
    },
  };
}
