import type { WritePiece } from './types';

/** A file of expo-file-system. */
type GrowingFile = {
  readonly name: string;
  readonly size: number;
  write(piece: string | Uint8Array, options: { append: true }): Promise<void>;
};

/** Writes pieces to the end of a file. Fails if there is no room for a whole piece. */
export const appendTo =
  (file: GrowingFile): WritePiece =>
  async (piece) => {
    const before = file.size;
    await file.write(piece, { append: true });
    // On a full phone the package writes only the first part of the bytes, and doesn't fail.
    if (typeof piece !== 'string' && file.size !== before + piece.length) {
      throw new Error(`There is no room for all of ${file.name}.`);
    }
  };
