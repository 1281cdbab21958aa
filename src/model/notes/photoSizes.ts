/** The longest edge of a stored photo, in pixels. */
export const PHOTO_MAX_EDGE = 1600;
export const PHOTO_JPEG_QUALITY = 0.72;
/** The tallest a photo is drawn in a note, in points. */
const PHOTO_MAX_HEIGHT = 340;
/** The aspect ratio for a photo without a known size. */
const DEFAULT_ASPECT_RATIO = 1 / 0.66;

export type Size = { readonly width: number; readonly height: number };

/** The name of the file for a photo's id: `photoFileName('ab.c/1')` is "abc1.jpg". */
export const photoFileName = (id: string): string => `${id.replace(/[^\w-]/g, '')}.jpg`;

/** The size at which a picture is kept: `{ width: 4000, height: 3000 }` becomes 1600 by 1200. */
export function resizeFor({ width, height }: Size): Size {
  const scale = Math.min(1, PHOTO_MAX_EDGE / Math.max(width, height));
  const scaled = (edge: number) => Math.max(1, Math.round(edge * scale));
  return { width: scaled(width), height: scaled(height) };
}

/** The shape in which a photo fills a column, whatever its width: cropped nowhere, and never too tall. */
export function displayShape({ width, height }: Size) {
  const aspectRatio = width > 0 && height > 0 ? width / height : DEFAULT_ASPECT_RATIO;
  return { width: '100%', maxWidth: PHOTO_MAX_HEIGHT * aspectRatio, aspectRatio } as const;
}
