/** A stored photo has no longer edge than this. */
export const PHOTO_MAX_EDGE = 1600;
export const PHOTO_JPEG_QUALITY = 0.72;
/** The tallest a photo is drawn in a note, in points. */
const PHOTO_MAX_HEIGHT = 340;
/** How high a photo without a valid size is drawn, for each point of its width. */
const UNKNOWN_SHAPE = 0.66;

export type Size = { readonly width: number; readonly height: number };

/** The name of the file for a photo's id: `photoFileName('ab.c/1')` is "abc1.jpg". */
export const photoFileName = (id: string): string => `${id.replace(/[^\w-]/g, '')}.jpg`;

/** The size at which a picture is kept: `{ width: 4000, height: 3000 }` becomes 1600 by 1200. */
export function resizeFor({ width, height }: Size): Size {
  const scale = Math.min(1, PHOTO_MAX_EDGE / Math.max(width, height));
  const scaled = (edge: number) => Math.max(1, Math.round(edge * scale));
  return { width: scaled(width), height: scaled(height) };
}

/** The size at which a photo is drawn in a column of that width. */
export function displaySize({ width, height }: Size, column: number): Size {
  if (!(width > 0 && height > 0 && column > 0)) {
    const whole = Math.max(0, column);
    return { width: Math.round(whole), height: Math.round(whole * UNKNOWN_SHAPE) };
  }
  const full = (column * height) / width;
  const drawn = Math.min(full, PHOTO_MAX_HEIGHT);
  return { width: Math.round((column * drawn) / full), height: Math.round(drawn) };
}
