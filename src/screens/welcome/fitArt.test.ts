import { expect, it } from 'vitest';
import { fitArt } from './fitArt';

it.each([
  ['as it is where there is room', { room: 900, art: 300, words: 240 }, 1],
  ['larger on a tablet', { room: 900, art: 300, words: 240 }, 1.3, 1.3],
  ['smaller where there isn’t', { room: 480, art: 300, words: 240 }, 0.8],
  ['never too small to make out', { room: 300, art: 300, words: 240 }, 0.55],
  ['as it is until it is measured', { room: 0, art: 300, words: 240 }, 1],
])('draws a picture %s', (_, heights, scale, largest = 1) => {
  expect(fitArt(heights, largest)).toBe(scale);
});
