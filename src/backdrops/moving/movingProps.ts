import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import type { Keyframes } from '@/ui/motion/keyframes';

/**
 * Frames per second for soft lights and whatever hardly moves. All of them move in the same frames, as each
 * keyframe lasts a whole number of frames, so the window is drawn no more often than this.
 */
export const SLOW_FPS = 12;

export type MovingProps = {
  keyframes: Keyframes;
  /** From the first keyframe to the last. */
  seconds: number;
  /** The progress at which the animation starts, from 0 to 1. */
  ahead?: number;
  /**
   * Moves only this many times a second, in step with every `Moving` that has the same value. That is enough
   * for slow things and soft edges, and the window isn't drawn in between.
   */
  fps?: number;
  /** Plays the animation once for each new number, and not in a loop. It stays at the last keyframe. */
  beat?: number;
  /** How long after each beat the animation starts. */
  delaySeconds?: number;
  style?: ViewStyle;
  children?: ReactNode;
};

/** The animation's delay in milliseconds, and the number of frames from one keyframe to the next. */
export function timing({ keyframes, seconds, ahead = 0, fps, delaySeconds = 0 }: MovingProps) {
  const begun = fps ? Math.round(fps * seconds * ahead) / fps : seconds * ahead;
  const frames = fps && Math.round((fps * seconds) / (keyframes.length - 1));
  return { delay: 1000 * (delaySeconds - begun), frames };
}
