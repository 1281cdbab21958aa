import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import type { Keyframes } from '@/ui/motion/keyframes';

/**
 * How often a second a soft light moves, and what hardly leaves its place. The window is drawn no more often
 * when all do so in the same moments: each picture of their films lasts a whole number of moves.
 */
export const RATE = 12;

export type MovingProps = {
  keyframes: Keyframes;
  /** How long it takes from its first picture to its last. */
  seconds: number;
  /** How much of the film has already gone by at the start, from 0 to 1. */
  ahead?: number;
  /**
   * Moves only so many times a second, in step with all that does so too. For what is slow or has soft
   * edges that is enough, and in between the window needn't be drawn.
   */
  rate?: number;
  /** Plays the film a single time with each beat, so many seconds later, and stays at its last picture. */
  beat?: number;
  after?: number;
  style?: ViewStyle;
  children?: ReactNode;
};

/** When a film starts, in milliseconds from the beginning, and in how many steps each picture goes over into the next. */
export function timing({ keyframes, seconds, ahead = 0, rate, after = 0 }: MovingProps) {
  const begun = rate ? Math.round(rate * seconds * ahead) / rate : seconds * ahead;
  const moves = rate && Math.round((rate * seconds) / (keyframes.length - 1));
  return { delay: 1000 * (after - begun), moves };
}
