import { expect, it } from 'vitest';
import { parseClockLabel } from './parseClockLabel';

it('takes two-digit hours as the 24-hour clock only when strict', () => {
  expect(parseClockLabel('10:30', true)?.start.marked).toBe(true);
  expect(parseClockLabel('10:30')?.start.marked).toBe(false);
  expect(parseClockLabel('10', true)).toBeNull();
});
