import { expect, it } from 'vitest';
import { offsetAtPoint } from './offsetAtPoint';

const line = (text: string, y: number) => ({ text, x: 0, y, width: text.length * 10, height: 20 });

it.each([
  ['on a word', ['Milk and ', 'bread'], [52, 5], 5],
  ['below the text', ['Milk and ', 'bread'], [18, 90], 11],
  ['left of it', ['Milk'], [-5, 5], 0],
  ['on a right-to-left word', ['חלב ולחם'], [60, 5], 2],
])('puts the caret where a tap fell: %s', (_, texts, [x = 0, y = 0], offset) => {
  const lines = texts.map((text, index) => line(text, index * 20));
  expect(offsetAtPoint(lines, x, y)).toBe(offset);
});
