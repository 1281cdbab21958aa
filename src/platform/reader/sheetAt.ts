import { onWhite } from '../photos/onWhite';

/** The length of the longer side: enough for small print on a whole sheet of paper. */
export const LONGEST_SIDE = 3000;
/** The largest picture that a browser can decode without running out of memory. */
const MOST_PIXELS = 100_000_000;

/** Loads the picture at an address: upright, on white, and scaled down to `LONGEST_SIDE`. */
export async function sheetAt(address: string): Promise<OffscreenCanvas> {
  const picture = new Image();
  await new Promise((resolve, reject) => {
    picture.onload = resolve;
    picture.onerror = () => reject(new Error('No picture that this browser knows.'));
    picture.src = address;
  });
  const { naturalWidth: width, naturalHeight: height } = picture;
  if (width * height > MOST_PIXELS) throw new Error('A picture too large to unpack.');

  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  const size = { width: Math.ceil(width * scale), height: Math.ceil(height * scale) };
  return onWhite(picture, size);
}
