import type { CSSAnimationProperties } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { cssKeyframes, type LookAt, makeKeyframes } from '@/ui/motion/keyframes';
import { springAt } from '@/ui/motion/motionCurves';

const sample = (steps: number, lookAt: LookAt) => cssKeyframes(makeKeyframes(steps, lookAt));
type CssKeyframes = ReturnType<typeof sample>;

const play = (
  animationName: CssKeyframes,
  duration: Millis,
  delay: Millis,
): CSSAnimationProperties => ({
  animationName,
  animationDuration: duration,
  animationDelay: delay,
  animationTimingFunction: 'linear',
  animationFillMode: 'both',
});

const DOOR_MS: Millis = 900;
/** How far each door slides, until it is outside the vault. */
const DOOR_WAY = 170;
const eased = (t: number) => (t < 0.5 ? 4 * t ** 3 : 1 - (2 - 2 * t) ** 3 / 2);
const doorKeyframes = (side: -1 | 1) =>
  sample(24, (progress) => ({ opacity: 1, x: side * DOOR_WAY * eased(progress) }));
const DOORS = { left: doorKeyframes(-1), right: doorKeyframes(1) } as const;

export const opening = (side: 'left' | 'right', doors: Millis) => play(DOORS[side], DOOR_MS, doors);

const STONE_MS: Millis = 1200;
const STONE_SPRING = { damping: 9, stiffness: 90, mass: 1 };
const STONE = sample(60, (progress) => {
  const arrived = springAt(STONE_SPRING, progress * STONE_MS);
  return {
    opacity: Number(progress > 0),
    scale: 0.2 + 0.8 * arrived,
    degrees: progress === 1 ? 0 : 540 * (1 - arrived),
  };
});

/** The gem spins into its place, a little beyond it and back. */
export const spinning = (doors: Millis) => play(STONE, STONE_MS, doors + 650);

const WORDS = sample(12, (progress) => {
  const t = 1 - (1 - progress) ** 2;
  return { opacity: t, y: 16 * (1 - t) };
});
export const rising = (doors: Millis) => play(WORDS, 500, doors + 1150);

const FLASH = sample(41, (progress) => {
  const ms = 820 * progress;
  return { opacity: ms < 120 ? ms / 120 : (820 - ms) / 700 };
});
/** A white flash that is brightest when the doors begin to move. */
export const flashing = (doors: Millis) => play(FLASH, 820, doors - 120);

const APPEARING = sample(1, (progress) => ({ opacity: progress }));
export const appearing = (doors: Millis) => play(APPEARING, DOOR_MS, doors);
