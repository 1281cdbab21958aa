import { expect, it } from 'vitest';
import { assemble, CHUNK, chunk, MAX_PARTS, validPart } from './photoParts';

it('assembles a photo from parts in any order, once all have arrived', () => {
  const parts = chunk('abcdefg', 3);
  expect(parts).toEqual(['abc', 'def', 'g']);
  expect(chunk('')).toEqual(['']);
  const arrived = new Map(parts.map((part, index) => [index, part] as const).reverse());
  expect(assemble(arrived, 3)).toBe('abcdefg');
  expect(assemble(arrived, 4)).toBeNull();
});

const part = { file: 'a-b_1.jpg', i: 0, total: 1, data: 'x' };

it.each([
  ['a single part', {}, true],
  ['the last of the most parts', { i: MAX_PARTS - 1, total: MAX_PARTS }, true],
  ['one of too many parts', { total: MAX_PARTS + 1 }, false],
  ['a second part of one', { i: 1 }, false],
  ['a negative number', { i: -1 }, false],
  ['half a number', { i: 0.5, total: 2 }, false],
  ['too much data', { data: 'x'.repeat(CHUNK + 1) }, false],
  ['a file in another folder', { file: '../a.jpg' }, false],
  ['another type of file', { file: 'a.png' }, false],
])('tells whether %s is valid', (_, change, isValid) => {
  expect(validPart({ ...part, ...change })).toBe(isValid);
});
