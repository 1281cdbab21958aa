import { expect, it } from 'vitest';
import type { Schedule } from '@/model/records';
import { THEMES } from '@/theme/catalogue/themes';
import { contrast, over } from '@/theme/colour';
import { greyscale } from '@/theme/palette';
import { cardMarks } from './cardMarks';

const shared = { mine: true, with: ['Ana'] } as never;
const schedule = { days: [1], rule: { every: 'week' } } as unknown as Schedule;

it.each(THEMES)('keeps the text of tinted cards readable in $id', (theme) => {
  for (const dark of [false, true]) {
    const own = dark ? theme.dark : theme.light;
    const looks = [
      { dark, gem: null, lowSensory: false, colors: own },
      { dark, gem: 'ruby', lowSensory: false, colors: own },
      { dark, gem: null, lowSensory: true, colors: greyscale(own) },
    ];
    for (const look of looks) {
      for (const { tone } of cardMarks({ shared, pinned: true }, schedule, look)) {
        const card = over(tone.tint, look.colors.background);
        for (const words of [tone.text, look.colors.accentText, look.colors.secondary]) {
          expect(contrast(words, card)).toBeGreaterThanOrEqual(4.5);
        }
      }
    }
  }
});
