import { describe, expect, it } from 'vitest';
import { otherDayCopy } from './dayCopy';

describe('the texts of other days', () => {
  it.each([
    [
      '2027-02-01',
      'What you write here will be on Today on 1 February.',
      'Here on Today when the day comes',
    ],
    ['2027-01-30', 'Nothing was written on 30 January.', 'Notes you add here stay on this day'],
  ])('distinguishes future and past days: %s', (dayKey, line, endLine) => {
    const copy = otherDayCopy(dayKey, '2027-01-31', 'en-GB');
    expect(copy.empty.line).toBe(line);
    expect(copy.endLine).toBe(endLine);
  });
});
