import { hashOf } from '@/model/text/hashOf';

/** The shape of a hand-drawn line of small arches, in points. */
export type WaveShape = {
  /** The width of an arch. */
  readonly length: number;
  /** The height of an arch's control point above the line. */
  readonly height: number;
  /** How much the height varies from arch to arch. */
  readonly wobble: number;
  /** The part of an arch that is cut off at the start, from 0 to 1. */
  readonly phase: number;
};

const FIRST: WaveShape = { length: 16, height: 3, wobble: 0, phase: 0 };

const WAVES: readonly WaveShape[] = [
  FIRST,
  { length: 18, height: 2.6, wobble: 0.5, phase: 0.3 },
  { length: 14, height: 2.8, wobble: 0.4, phase: 0.6 },
  { length: 17, height: 3.3, wobble: 0.6, phase: 0.15 },
  { length: 15, height: 2.4, wobble: 0.3, phase: 0.8 },
  { length: 19, height: 3, wobble: 0.7, phase: 0.45 },
  { length: 16, height: 2.2, wobble: 0.5, phase: 0.9 },
  { length: 15, height: 3.4, wobble: 0.35, phase: 0.2 },
];

/** The wave of a note or day. It is always the same, as it follows from the key. */
export const waveFor = (key: string): WaveShape => WAVES[hashOf(key) % WAVES.length] ?? FIRST;

/**
 * The line as path data. It runs past the given width, and the view clips it.
 *
 *     wavePath(20, waveFor('')) // 'M0 4 q8 -3 16 0 q8 -3 16 0 q8 -3 16 0'
 */
export function wavePath(width: number, wave: WaveShape = FIRST): string {
  if (width <= 0) return '';
  const { length, height, wobble, phase } = wave;
  const arches = Array.from({ length: Math.ceil(width / length) + 1 }, (_, i) => {
    const varied = height + wobble * Math.sin(i * 1.7 + phase * 5);
    const arch = Math.min(3.8, Math.max(1.2, varied));
    return ` q${hundredths(length / 2)} ${hundredths(-arch)} ${hundredths(length)} 0`;
  });
  return `M${hundredths(-phase * length)} 4${arches.join('')}`;
}

// Adding 0 turns a rounded -0 into 0.
const hundredths = (value: number) => Math.round(value * 100) / 100 + 0;
