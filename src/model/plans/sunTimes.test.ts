import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import { goldenRows, sunDay } from './sunTimes';

const clock = (moment: Date | undefined) => moment?.toISOString().slice(11, 19);

describe('the sun', () => {
  it('rises and sets, with a golden hour at either end', () => {
    const sun = sunDay('2026-03-20', 0, 0);
    expect([sun?.sunrise, ...(sun?.morningGolden ?? [])].map(clock)).toEqual([
      '06:04:49',
      '06:04:49',
      '06:32:09',
    ]);
    expect([...(sun?.eveningGolden ?? []), sun?.sunset].map(clock)).toEqual([
      '17:44:09',
      '18:11:29',
      '18:11:29',
    ]);
    const summer = sunDay('2026-06-21', 51.5, 0);
    expect([summer?.sunrise, summer?.sunset].map(clock)).toEqual(['03:42:05', '20:20:33']);
  });

  it('belongs to the local day, also where that begins on another day in UTC', () => {
    expect(sunDay('2026-03-20', -31.5, 159)?.sunrise.toISOString()).toMatch(/^2026-03-19T19/);
  });

  it.each([
    ['never sets', '2026-06-21', 80],
    ['never rises', '2026-12-21', 80],
    ['stays low', '2026-12-21', 66],
  ])('has no golden hours where it %s', (_, dayKey, latitude) => {
    expect(sunDay(dayKey, latitude, 0)).toBeNull();
  });
});

inTimeZones(() => {
  it('marks the timeline rows in the golden hours, also on a day on which the clocks change', () => {
    const rows = ['05:59', '6:00', '7:00', 'Later', '18:30', '19:01', '06:30'].map((label) => ({
      id: label,
      label,
      text: '',
    }));
    for (const [month, day] of [
      [3, 29],
      [3, 8],
      [10, 4],
    ] as const) {
      const at = (hours: number) => new Date(2026, month - 1, day, hours);
      const windows = {
        sunrise: at(6),
        morningGolden: [at(6), at(7)],
        eveningGolden: [at(18), at(19)],
        sunset: at(19),
      } as const;
      const dayKey = `2026-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}`;
      expect(goldenRows(rows, dayKey, windows)).toEqual(new Set([1, 2, 4, 6]));
    }
  });
});
