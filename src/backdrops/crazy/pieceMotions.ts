import type { LookAt } from '@/ui/motion/keyframes';
import { SLOW_FPS } from '../moving/movingProps';
import type { Size } from '../size';
import type { BackdropPiece } from './backdropPieces';
import type { Motion } from './backdropSpecs';

type Placed = { readonly piece: BackdropPiece; readonly at: number; readonly count: number };

type PieceMotion = {
  /** A factor for each piece's own opacity. */
  readonly strength: number;
  /** As few as look smooth: between two keyframes a piece moves in a straight line. */
  readonly keyframesPerSecond: number;
  /** Without it a piece moves in every frame, which only fast ones need. */
  readonly fps?: number;
  readonly lookAt: (placed: Placed, size: Size) => LookAt;
};

/** From outside one edge to outside the other. */
const across = (length: number, size: number, progress: number) =>
  -size + progress * (length + 2 * size);

const falling =
  ({ piece }: Placed, { w, h }: Size): LookAt =>
  (progress) => ({
    x: piece.x * w - piece.size / 2 + piece.sway * Math.sin(4 * Math.PI * progress),
    y: across(h, piece.size, progress),
    degrees: piece.spin * progress,
  });

/** For pieces that drift across the window. */
const DRIFT_FPS = 30;

/** How the pieces of a backdrop move. `lookAt` gives a piece's place at each progress of its pass. */
export const PIECE_MOTIONS: Readonly<Record<Motion, PieceMotion>> = {
  fall: { strength: 1, keyframesPerSecond: 2, fps: DRIFT_FPS, lookAt: falling },

  rise: {
    strength: 1,
    keyframesPerSecond: 2,
    fps: DRIFT_FPS,
    lookAt: (placed, size) => {
      const fall = falling(placed, size);
      return (progress) => {
        const look = fall(progress);
        return { ...look, y: size.h - (look.y ?? 0) };
      };
    },
  },

  twinkle: {
    strength: 1,
    keyframesPerSecond: 4,
    fps: SLOW_FPS,
    lookAt:
      ({ piece }, { w, h }) =>
      (progress) => {
        const glow = Math.sin(Math.PI * progress);
        return {
          opacity: glow ** 2,
          x: piece.x * w - piece.size / 2,
          y: piece.y * h - piece.size / 2,
          scale: 0.6 + 0.4 * glow,
          degrees: 20 * glow,
        };
      },
  },

  bounce: {
    strength: 1,
    keyframesPerSecond: 12,
    lookAt:
      ({ piece, at }, { w, h }) =>
      (progress) => {
        const way = at % 2 === 0 ? 1 : -1;
        const gone = across(w, piece.size, progress);
        return {
          x: way === 1 ? gone : w - gone,
          y: 0.5 * piece.y * h + 0.45 * h - 70 * Math.abs(Math.sin(7 * Math.PI * progress)),
          degrees: way * 720 * progress,
        };
      },
  },

  trail: {
    strength: 1.5,
    keyframesPerSecond: 4,
    fps: SLOW_FPS,
    lookAt: ({ piece, at, count }, { w, h }) => {
      const along = at / Math.max(1, count - 1);
      const side = at % 2 === 1 ? 14 : -14;
      return (progress) => ({
        opacity: Math.min(1, 40 * progress) * Math.max(0, 1 - progress / 0.45),
        x: w * (0.15 + 0.7 * along) + side - piece.size / 2,
        y: h * (0.85 - 0.7 * along) - piece.size / 2,
        degrees: 35,
      });
    },
  },

  sweep: {
    strength: 1.4,
    keyframesPerSecond: 5,
    fps: DRIFT_FPS,
    lookAt:
      ({ piece }, { w, h }) =>
      (progress) => ({
        x: w * (0.5 + 0.34 * Math.sin(2 * Math.PI * progress)) - piece.size / 2,
        y: h * (0.45 + 0.28 * Math.sin(4 * Math.PI * progress + 1)) - piece.size / 2,
      }),
  },
};
