import { expect, it } from 'vitest';
import type { Schedule } from '@/model/records';
import { THEMES } from '@/theme/catalogue/themes';
import { contrast, over } from '@/theme/colour';
import { cardMarks } from './cardMarks';

const shared = { mine: true, with: ['Ana'] } as never;
const schedule = { days: [1], rule: { every: 'week' } } as unknown as Schedule;

it.each(THEMES)('tints a card of $id so that its words can still be read', (theme) => {
  for (const dark of [false, true]) {
    const colors = dark ? theme.dark : theme.light;
    for (const gem of [null, 'ruby']) {
      for (const { tone } of cardMarks({ shared, pinned: true }, schedule, { dark, gem, colors })) {
        const card = over(tone.tint, colors.background);
        for (const words of [tone.text, colors.accentText, colors.secondary]) {
          expect(contrast(words, card)).toBeGreaterThanOrEqual(4.5);
        }
      }
    }
  }
});
