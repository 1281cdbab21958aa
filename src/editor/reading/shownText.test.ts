import { expect, it } from 'vitest';
import { editedOffset } from './shownText';

// Read as "Ring  0042  at  7  now": each piece of code has a blank on both sides.
it.each([
  ['in the words before', 4, 4],
  ['on the blank before the code', 5, 5],
  ['on the first character of the code', 6, 5],
  ['on the blank after the code', 11, 9],
  ['after the second piece of code', 21, 17],
  ['beyond the end', 99, 18],
])('a tap %s puts the caret there', (_, shown, edited) => {
  expect(editedOffset('Ring `0042` at `7` now', shown)).toBe(edited);
});
