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
  [{}, true],
  [{ i: MAX_PARTS - 1, total: MAX_PARTS }, true],
  [{ total: MAX_PARTS + 1 }, false],
  [{ i: 1 }, false],
  [{ i: -1 }, false],
  [{ i: 0.5, total: 2 }, false],
  [{ data: 'x'.repeat(CHUNK + 1) }, false],
  [{ file: '../a.jpg' }, false],
  [{ file: 'a.png' }, false],
])('accepts a part with %j: %s', (change, isValid) => {
  expect(validPart({ ...part, ...change })).toBe(isValid);
});
