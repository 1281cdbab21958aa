import { expect, it } from 'vitest';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { themeById } from '@/theme/catalogue/themeById';
import { mixable, offeredPlus } from './offeredThemes';
import { wearTheme } from './wearTheme';

const idsOf = (themes: readonly { id: string }[]) => themes.map(({ id }) => id).join(' ');

it('offers the themes of the day first, then the gems won, then the rest', () => {
  const offered = idsOf(offeredPlus('2026-12-25', 'GB', ['ruby', 'sapphire']));
  expect(offered).toMatch(/^xmas winter christmas sapphire ruby terminal fyp .* space$/);
  expect(idsOf(offeredPlus('2026-12-25', 'AU', []))).toMatch(/^xmas summer christmas terminal /);
});

it('offers only year-round themes for a mix', () => {
  expect(mixable([])).toHaveLength(26);
  expect(idsOf(mixable(['opal']))).toMatch(/^ruvo scratchpad .* space opal$/);
});

it.each([
  ['halloween', 'mono', null, 'mono'],
  ['winter', 'halloween', 'mono', 'mono'],
  ['paper', 'halloween', 'mono', 'mono'],
])(
  'remembers the user’s own theme when they choose %s over %s',
  (next, worn, before, remembered) => {
    useNotes.setState({
      settings: { ...DEFAULT_SETTINGS, theme: worn, themeBeforeSeasonal: before },
    });
    wearTheme(themeById(next));
    expect(useNotes.getState().settings).toMatchObject({
      theme: next,
      themeBeforeSeasonal: remembered,
    });
  },
);
