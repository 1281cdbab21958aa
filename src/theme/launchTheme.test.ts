import { describe, expect, it } from 'vitest';
import { parseDayKey } from '@/model/time/dayKey';
import { themeById } from './catalogue/themeById';
import { holidayUntil, themeAvailable } from './catalogue/themeDays';
import { launchTheme, pickRandomTheme, randomPool } from './launchTheme';

type Input = Parameters<typeof launchTheme>[0];

const launch = (day: string, given: Partial<Input>) =>
  launchTheme({
    current: 'mono',
    mode: 'off',
    before: null,
    introduced: [],
    day,
    date: parseDayKey(day),
    region: 'GB',
    mine: [],
    rand: () => 0,
    ...given,
  });

describe('the theme at the start', () => {
  it.each<[string, string, Partial<Input>, object]>([
    ['is kept without a mix', '2026-12-25', {}, { theme: 'mono', before: null }],
    [
      'is the user’s own again once winter is over',
      '2026-03-01',
      { current: 'winter', before: 'paper' },
      { theme: 'paper', before: null },
    ],
    [
      'stays winter in June in the southern hemisphere',
      '2026-06-01',
      { current: 'winter', before: 'paper', region: 'AU' },
      { theme: 'winter', before: 'paper' },
    ],
    [
      'is a plus theme when the theme before a holiday is unknown',
      '2026-11-10',
      { current: 'halloween', before: 'christmas', rand: () => 0.999 },
      { theme: 'space', before: null },
    ],
    [
      'is that of the shortest holiday, which the user hears of',
      '2026-12-25',
      { mode: 'seasonal' },
      { theme: 'christmas', before: 'mono', introduce: 'christmas:2026' },
    ],
    [
      'is that of a holiday that was announced before',
      '2026-12-25',
      { mode: 'seasonal', introduced: ['christmas:2026'] },
      { theme: 'christmas', before: 'mono' },
    ],
    [
      'goes from a holiday to the season, still knowing the user’s own',
      '2026-11-20',
      { mode: 'seasonal', current: 'halloween', before: 'mono' },
      { theme: 'autumn', before: 'mono' },
    ],
    [
      'is kept if the user’s mix contains no other',
      '2026-03-01',
      { mode: 'mine', mine: ['mono', 'winter'] },
      { theme: 'mono', before: null },
    ],
    [
      'is another one of the user’s mix, gems included',
      '2026-03-01',
      { mode: 'mine', mine: ['ruby', 'mono'] },
      { theme: 'ruby', before: null },
    ],
    [
      'is replaced by a shuffle if it doesn’t exist',
      '2026-03-01',
      { mode: 'free', current: 'gone' },
      { theme: 'ruvo', before: null },
    ],
  ])('%s', (_name, day, given, choice) => {
    expect(launch(day, given)).toEqual(choice);
  });

  it('is drawn from themes for every day', () => {
    expect(
      ['off', 'seasonal', 'plus', 'free', 'all'].map((mode) => randomPool(mode).length),
    ).toEqual([0, 0, 15, 11, 26]);
    expect(pickRandomTheme('plus', 'terminal', () => 0)).toBe('fyp');
  });
});

it.each([
  ['boxingday', '2026-12-26', 'Here today'],
  ['newyear', '2026-12-30', 'Here until 4 January'],
  ['newyear', '2027-01-05', null],
  ['summer', '2026-07-01', null],
])('says how long the theme %s is available, on %s', (id, day, text) => {
  const theme = themeById(id);
  expect(holidayUntil(theme, day)).toBe(text);
  expect(themeAvailable(theme, day, 'GB')).toBe(text !== null || id === 'summer');
});
