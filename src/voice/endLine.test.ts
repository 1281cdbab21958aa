import { expect, it } from 'vitest';
import { THEMES } from '@/theme/catalogue/themes';
import { DEFAULT_VOICE } from './defaultVoice';
import { ENDINGS, type Endings } from './endings';
import { endLine } from './endLine';

const DAY = '2026-03-02';
const { footer, lateFooter } = DEFAULT_VOICE;

it.each<[number, [notes: number, open: number, done: number], keyof Endings | string]>([
  [3, [9, 0, 0], lateFooter],
  [4, [6, 0, 3], 'busy'],
  [10, [1, 0, 2], 'allDone'],
  [10, [1, 1, 2], 'quiet'],
  [11, [2, 0, 0], 'morning'],
  [12, [2, 0, 0], footer],
  [16, [5, 3, 1], footer],
  [17, [5, 3, 1], 'evening'],
])('at %i with %j says %s', (hour, [notes, open, done], expected) => {
  const day = { dayKey: DAY, notes, open, done };
  const said = (theme: string, funExtras: boolean) =>
    endLine(day, hour, DEFAULT_VOICE, { theme, funExtras });
  const among = (theme: string) => ENDINGS[theme]?.[expected as keyof Endings] ?? [expected];
  expect(among('terminal')).toContain(said('terminal', true));
  expect(among('ruvo')).toContain(said('terminal', false));
  expect(said('mono', true)).toBe(hour < 4 ? lateFooter : footer);
});

it('has endings only for themes that exist', () => {
  const ids = new Set(THEMES.map(({ id }) => id));
  expect(Object.keys(ENDINGS).filter((id) => !ids.has(id))).toEqual([]);
});
