import { expect, it } from 'vitest';
import { closesOvernight } from './overnight';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

it.each([
  ['is being written', { isBlank: false, awayMs: 0, restedMs: 0 }, false],
  ['is thought over', { isBlank: false, awayMs: 0, restedMs: 20 * MINUTE }, false],
  [
    'waits for something that is looked up',
    { isBlank: false, awayMs: 2 * MINUTE, restedMs: 3 * MINUTE },
    false,
  ],
  ['was put away', { isBlank: false, awayMs: 10 * MINUTE, restedMs: 10 * MINUTE }, true],
  ['lay open all night', { isBlank: false, awayMs: 0, restedMs: 8 * HOUR }, true],
  ['is blank', { isBlank: true, awayMs: 0, restedMs: 0 }, true],
])('a note that %s at the end of its day is closed or stays open', (_, note, closes) => {
  expect(closesOvernight(note)).toBe(closes);
});
