import { expect, it } from 'vitest';
import { type StrikeStyle, strikeShape } from './strikeShape';

it.each<[StrikeStyle, number, string]>([
  ['straight', 3, 'M1 6.4L4 5.6'],
  ['straight', 57.37, 'M1 6.4L56.4 5.6'],
  ['zigzag', 20, 'M1 6L5 2.5L9 9.5L13 2.5L17 9.5L19 2.5'],
  ['wave', 20, 'M1 6Q5 1.5 9 6Q13 10.5 17 6Q18 1.5 19 6'],
  ['loopy', 20, 'M1 7.5C9 7.5 9 2.5 6.5 2.5C4 2.5 4.5 7.5 12 7.5H19'],
  ['loopy', 12, 'M1 7.5H11'],
  ['pixel', 16, 'M1 7H6V4H11V7H15'],
  ['dashed', 20, 'M1 6H6M9 6H14M17 6H19'],
  ['sprinkles', 20, 'M1 4L4.5 8M10 7L13.5 5'],
  ['scratch', 20, 'M1 10.5L6 1.5M5 10.5L10 1.5M9 10.5L14 1.5'],
  ['scratch', 5, 'M1 10L4 2'],
])('strikes with %s over a width of %d', (style, width, path) => {
  expect(strikeShape(style, width).d).toBe(path);
});
