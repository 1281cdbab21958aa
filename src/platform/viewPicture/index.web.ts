import { contentOf } from './contentOf';
import { stylesOf } from './stylesOf';
import type { PictureOf } from './types';

/** As sharp as a good phone's screen, wherever the picture is taken. */
const SHARPNESS = 3;
/** Beyond these a browser's canvas stays empty. */
const MOST_PIXELS = 16_000_000;
const LONGEST_SIDE = 16_000;

// Browsers draw no element into a picture, but they draw an SVG, and an SVG may hold an element. It
// reaches nothing outside itself, so styles, fonts and photos go in with it.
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
  for (const photo of page.querySelectorAll('img')) photo.src = await contentOf(photo.src);
  const content = new XMLSerializer()
    .serializeToString(page)
    // What no XML may hold, and what no address can: a pasted text has it at times.
    .replace(/[^\t\n\r\u0020-\ufffd\u{10000}-\u{10ffff}]|\p{Surrogate}/gu, '');
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" ` +
    `viewBox="0 0 ${width} ${height}"><foreignObject width="${width}" height="${height}">` +
    `${content}</foreignObject></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
