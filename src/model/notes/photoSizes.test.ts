import { expect, it } from 'vitest';
import { isPhotoName } from '@/model/exchange/checkValues';
import { displayShape, photoFileName, resizeFor } from './photoSizes';

const size = (width: number, height: number) => ({ width, height });

it.each([
  [size(4000, 3000), size(1600, 1200)],
  [size(3000, 4000), size(1200, 1600)],
  [size(1600, 900), size(1600, 900)],
  [size(40, 30), size(40, 30)],
  [size(20_000, 3), size(1600, 1)],
])('keeps a picture of %o as %o', (picture, kept) => {
  expect(resizeFor(picture)).toEqual(kept);
});

it.each([
  ['as wide as the column', size(1600, 1200), size(300, 225)],
  ['no taller than 340', size(1200, 1600), size(255, 340)],
  ['without a size', size(0, 0), size(300, 198)],
])('draws a photo %s', (_, photo, drawn) => {
  const { maxWidth, aspectRatio } = displayShape(photo);
  const width = Math.min(300, maxWidth);
  expect(size(width, Math.round(width / aspectRatio))).toEqual(drawn);
});

it('creates file names without path separators', () => {
  expect(photoFileName('ab.c/1')).toBe('abc1.jpg');
  expect(isPhotoName(photoFileName('../a'))).toBe(true);
});
