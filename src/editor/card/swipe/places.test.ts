import { expect, it } from 'vitest';
import { DELETE_REST, NOTE_RESTS, restAfter, SAVE_REST } from './places';

it.each([
  ['a short pull changes nothing', 0, 70, 0, 0],
  ['a pull to the right uncovers saving', 0, 90, 0, SAVE_REST],
  ['a pull to the left uncovers deleting', 0, -90, 0, DELETE_REST],
  ['a flick needs less way', 0, -50, -900, DELETE_REST],
  ['a pull back closes', SAVE_REST, -90, 0, 0],
  ['a pull further keeps it open', DELETE_REST, -90, 0, DELETE_REST],
])('%s', (_, from, translation, velocity, rest) => {
  expect(restAfter(from, translation, velocity, NOTE_RESTS)).toBe(rest);
});
