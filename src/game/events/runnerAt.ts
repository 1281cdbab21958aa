import type { EventId } from '@/model/game/events';
import { SCENE_H } from '../kit/skin';

// Positions in a scene of `width`, at progress `p` of the event (from 0 to 1).

export type At = {
  readonly x: number;
  readonly y: number;
  readonly turn?: number;
  readonly opacity?: number;
};

/** The position of a figure that runs, leaps or floats by. */
export function runnerAt(id: EventId, p: number, width: number): At {
  'worklet';
  const along = 40 + p * (width - 80);
  const leap = (2 * p) % 1;
  switch (id) {
    case 'squirrel':
      return { x: along, y: SCENE_H - 58 - 18 * Math.abs(Math.sin(20 * p)) };
    case 'cart':
    case 'merchant':
      return { x: along, y: SCENE_H - 58 - 3 * Math.abs(Math.sin(20 * p)) };
    case 'goldfish':
      return {
        x: 0.55 * width + 80 * leap,
        y: SCENE_H - 50 - 90 * Math.sin(Math.PI * leap),
        turn: -40 + 80 * leap,
      };
    case 'ghost':
      return {
        x: width * (0.45 + 0.3 * Math.sin(2 * Math.PI * p)),
        y: 30 + 40 * Math.sin(4 * Math.PI * p),
        opacity: 0.55 + 0.45 * Math.sin(6 * Math.PI * p),
      };
    case 'mole':
      return {
        x: 0.62 * width,
        y: SCENE_H - 54 - 26 * Math.max(0, Math.sin(3 * Math.PI * p)),
      };
    default:
      return { x: 0.58 * width, y: SCENE_H - 60 - 12 * Math.abs(Math.sin(14 * p)) };
  }
}

/** The position of a falling star or snowball. Each starts a little later. Null before it falls and after it lands. */
export function fallingAt(index: number, p: number, width: number): At | null {
  'worklet';
  const fallen = (p - 0.12 * index) / 0.55;
  if (fallen <= 0 || fallen >= 1) return null;
  const start = 20 + ((53 * index) % Math.max(60, width - 60));
  return { x: start + 30 * fallen, y: -20 + fallen * (SCENE_H + 10) };
}

export function crowAt(index: number, p: number, width: number): At {
  'worklet';
  return {
    x: width * (0.3 + 0.15 * index) + 14 * Math.sin(18 * p + index),
    y: SCENE_H - 56 - 10 * Math.abs(Math.sin(26 * p + 2 * index)),
  };
}
