import { fetchDataUrl } from './fetchDataUrl';
import { stylesOf } from './stylesOf';
import type { PictureOf } from './types';

/** Pixels per point: always as sharp as a good phone's screen. */
const SHARPNESS = 3;
/** The limits of a browser's canvas, which stays empty beyond them. */
const MOST_PIXELS = 16_000_000;
const LONGEST_SIDE = 16_000;

// Browsers can't draw an element on a canvas, but they can draw an SVG that contains it. Such an SVG can't load
// anything, so all styles, fonts and photos are put into it.
export const pictureOf: PictureOf = async (view) => {
  const element = view as unknown as HTMLElement;
  const { width, height } = element.getBoundingClientRect();
  const scale = Math.min(
    SHARPNESS,
    LONGEST_SIDE / Math.max(width, height),
    Math.sqrt(MOST_PIXELS / (width * height)),
  );
  const canvas = document.createElement('canvas');
  canvas.width = Math.floor(width * scale);
  canvas.height = Math.floor(height * scale);
  const image = new Image();
  image.src = await drawingOf(element, width, height, scale);
  await image.decode();
  canvas.getContext('2d')?.drawImage(image, 0, 0);
  const png = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/png'));
  if (!png) throw new Error('The browser drew nothing.');
  return new Uint8Array(await png.arrayBuffer());
};

async function drawingOf(element: HTMLElement, width: number, height: number, scale: number) {
  const page = document.createElement('div');
  page.append(...(await stylesOf(element)), element.cloneNode(true));
  for (const photo of page.querySelectorAll('img')) photo.src = await fetchDataUrl(photo.src);
  const content = new XMLSerializer()
    .serializeToString(page)
    // Remove characters that XML or addresses can't contain, as pasted text may have them.
    .replace(/[^\t\n\r\u0020-\ufffd\u{10000}-\u{10ffff}]|\p{Surrogate}/gu, '');
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" ` +
    `viewBox="0 0 ${width} ${height}"><foreignObject width="${width}" height="${height}">` +
    `${content}</foreignObject></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
