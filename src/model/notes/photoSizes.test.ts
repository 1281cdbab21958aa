import { expect, it } from 'vitest';
import { isPhotoName } from '@/model/exchange/checkRecords';
import { displaySize, photoFileName, resizeFor } from './photoSizes';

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
  ['as wide as the column', size(1600, 1200), 300, size(300, 225)],
  ['no taller than 340', size(1200, 1600), 300, size(255, 340)],
  ['without a size', size(0, 0), 300, size(300, 198)],
  ['before the column is known', size(1600, 1200), -8, size(0, 0)],
])('draws a photo %s', (_, photo, column, drawn) => {
  expect(displaySize(photo, column)).toEqual(drawn);
});

it('names a file that stays in the folder', () => {
  expect(photoFileName('ab.c/1')).toBe('abc1.jpg');
  expect(isPhotoName(photoFileName('../a'))).toBe(true);
});
