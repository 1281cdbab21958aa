import type { LookAt } from '../moving/film';
import type { Size } from '../size';
import type { BackdropPiece } from './backdropPieces';
import type { Motion } from './backdropSpecs';

type Placed = { readonly piece: BackdropPiece; readonly at: number; readonly count: number };

type PieceMotion = {
  /** So many that nobody sees the straight ways between them. */
  readonly pictures: number;
  readonly lookAt: (placed: Placed, size: Size) => LookAt;
};

/** From before one edge to beyond the other. */
const across = (length: number, size: number, progress: number) =>
  -size + progress * (length + 2 * size);

const falling =
  ({ piece }: Placed, { w, h }: Size): LookAt =>
  (progress) => ({
    opacity: piece.opacity,
    x: piece.x * w - piece.size / 2 + piece.sway * Math.sin(4 * Math.PI * progress),
    y: across(h, piece.size, progress),
    turn: piece.spin * progress,
  });

/** How the pieces of a backdrop move: where each is at any moment of its pass. */
export const PIECE_MOTIONS: Readonly<Record<Motion, PieceMotion>> = {
  fall: { pictures: 24, lookAt: falling },

  rise: {
    pictures: 24,
    lookAt: (placed, size) => {
      const fall = falling(placed, size);
      return (progress) => {
        const look = fall(progress);
        return { ...look, y: size.h - (look.y ?? 0) };
      };
    },
  },

  twinkle: {
    pictures: 16,
    lookAt:
      ({ piece }, { w, h }) =>
      (progress) => {
        const glow = Math.sin(Math.PI * progress);
        return {
          opacity: 1.6 * piece.opacity * glow ** 2,
          x: piece.x * w - piece.size / 2,
          y: piece.y * h - piece.size / 2,
          scale: 0.6 + 0.4 * glow,
          turn: 20 * glow,
        };
      },
  },

  bounce: {
    pictures: 84,
    lookAt:
      ({ piece, at }, { w, h }) =>
      (progress) => {
        const way = at % 2 === 0 ? 1 : -1;
        const gone = across(w, piece.size, progress);
        return {
          opacity: piece.opacity,
          x: way === 1 ? gone : w - gone,
          y: 0.5 * piece.y * h + 0.45 * h - 70 * Math.abs(Math.sin(7 * Math.PI * progress)),
          turn: way * 720 * progress,
        };
      },
  },

  trail: {
    pictures: 40,
    lookAt: ({ piece, at, count }, { w, h }) => {
      const along = at / Math.max(1, count - 1);
      const side = at % 2 === 1 ? 14 : -14;
      return (progress) => ({
        opacity:
          1.8 * piece.opacity * Math.min(1, 40 * progress) * Math.max(0, 1 - progress / 0.45),
        x: w * (0.15 + 0.7 * along) + side - piece.size / 2,
        y: h * (0.85 - 0.7 * along) - piece.size / 2,
        turn: 35,
      });
    },
  },

  sweep: {
    pictures: 48,
    lookAt:
      ({ piece }, { w, h }) =>
      (progress) => ({
        opacity: 1.4 * piece.opacity,
        x: w * (0.5 + 0.34 * Math.sin(2 * Math.PI * progress)) - piece.size / 2,
        y: h * (0.45 + 0.28 * Math.sin(4 * Math.PI * progress + 1)) - piece.size / 2,
      }),
  },
};
