import type { Millis } from '@/model/records';
import { type Keyframes, type LookAt, makeKeyframes } from '@/ui/motion/keyframes';

type Time = { readonly delay: Millis; readonly duration: Millis };

const STEPS = 30;

/**
 * Keyframes for one of many pieces that fly at different times, stretched over the whole `show`. So all animations
 * start and end together. Otherwise the browser would update its layers whenever a single one starts or ends.
 */
export const timedKeyframes = (
  show: Millis,
  { delay, duration }: Time,
  lookAt: LookAt,
): Keyframes =>
  makeKeyframes(STEPS, (progress) =>
    lookAt(Math.max(0, Math.min(1, (progress * show - delay) / duration))),
  );
