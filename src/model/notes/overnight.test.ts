import { expect, it } from 'vitest';
import { closesOvernight } from './overnight';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

it.each([
  ['is being written', { isBlank: false, awayMs: 0, restedMs: 0 }, false],
  ['was last edited 20 minutes ago', { isBlank: false, awayMs: 0, restedMs: 20 * MINUTE }, false],
  ['was left for two minutes', { isBlank: false, awayMs: 2 * MINUTE, restedMs: 3 * MINUTE }, false],
  [
    'was left for ten minutes',
    { isBlank: false, awayMs: 10 * MINUTE, restedMs: 10 * MINUTE },
    true,
  ],
  ['was open and untouched all night', { isBlank: false, awayMs: 0, restedMs: 8 * HOUR }, true],
  ['is blank', { isBlank: true, awayMs: 0, restedMs: 0 }, true],
])('a note that %s at the end of its day is closed or stays open', (_, note, closes) => {
  expect(closesOvernight(note)).toBe(closes);
});
