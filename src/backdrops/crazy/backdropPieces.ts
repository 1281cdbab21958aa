import { drawsOf } from '@/model/draws';
import type { BackdropSpec } from './backdropSpecs';

export type BackdropPiece = {
  /** The middle it moves around, as parts of the width and of the height. */
  readonly x: number;
  readonly y: number;
  readonly size: number;
  /** The part of a pass that it is ahead of the others, from 0 to 1. */
  readonly delay: number;
  /** How far it swings to the side. */
  readonly sway: number;
  /** By how many degrees it turns during a pass. */
  readonly spin: number;
  readonly opacity: number;
};

const between = (low: number, high: number, value: number) => Math.min(high, Math.max(low, value));

/** A theme's pieces, drawn with a seed: the same at every start, on every phone. */
export function backdropPieces(themeId: string, spec: BackdropSpec): readonly BackdropPiece[] {
  const draw = drawsOf(themeId);
  const { motion, count } = spec;
  return Array.from({ length: count }, (_, at) => ({
    // Each keeps to its own part of the width, so that no two stand close together.
    x: between(0.06, 0.94, (at + 0.5) / count + ((draw() - 0.5) * 0.8) / count),
    y: 0.08 + 0.84 * draw(),
    size: sizeOf(motion, draw()),
    delay: motion === 'trail' ? at / count : draw(),
    sway: Math.round((draw() - 0.5) * 60),
    spin: motion === 'fall' ? Math.round((draw() - 0.5) * 360) : 0,
    opacity: Math.round((0.1 + 0.12 * draw()) * 100) / 100,
  }));
}

function sizeOf(motion: BackdropSpec['motion'], drawn: number): number {
  if (motion === 'twinkle') return Math.round(10 + 12 * drawn);
  if (motion === 'bounce') return Math.round(26 + 10 * drawn);
  return Math.round(16 + 14 * drawn);
}
