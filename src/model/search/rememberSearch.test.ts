import { expect, it } from 'vitest';
import { rememberSearch } from './rememberSearch';

it.each([
  ['puts the latest first, once', '  Milk   run ', ['Milk run', 'eggs', 'tea']],
  ['leaves out what is too short', ' a ', ['milk run', 'eggs', 'tea']],
  ['forgets the oldest', 'rice', ['rice', 'milk run', 'eggs']],
])('%s', (_, query, remembered) => {
  expect(rememberSearch(['milk run', 'eggs', 'tea'], query, 3)).toEqual(remembered);
});
