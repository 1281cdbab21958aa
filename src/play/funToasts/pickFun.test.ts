import { expect, it } from 'vitest';
import { pickFun } from './pickFun';

const HOUR = 3_600_000;
const again = { key: 'caps', message: 'Loud', once: false };
const once = { key: 'year-1', message: 'A year', once: true };
const fresh = { seen: [], lastAt: null };

it('waits an hour between repeatable toasts, and shows the others once', () => {
  const first = pickFun([again, once], fresh, HOUR);
  expect(first).toEqual({ show: again, state: { seen: [], lastAt: HOUR } });
  const second = pickFun([again, once], first.state, HOUR + 1);
  expect(second).toEqual({ show: once, state: { seen: ['year-1'], lastAt: HOUR } });
  expect(pickFun([again, once], second.state, 2 * HOUR - 1)).toEqual({
    show: null,
    state: second.state,
  });
  expect(pickFun([once, again], second.state, 2 * HOUR).show).toBe(again);
  // Shown while the clock was a year ahead.
  expect(pickFun([again], { seen: [], lastAt: 9000 * HOUR }, HOUR).show).toBe(again);
});

it('remembers 200 toasts, and forgets those of past days first', () => {
  const days = Array.from({ length: 199 }, (_, index) => `early:${index}`);
  const { state } = pickFun([once], { seen: ['first-note', ...days], lastAt: null }, 0);
  expect(state.seen).toEqual(['first-note', ...days.slice(1), 'year-1']);
});
