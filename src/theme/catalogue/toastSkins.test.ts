import { expect, it } from 'vitest';
import { contrast, mix } from '../colour';
import { THEMES } from './themes';
import { TOAST_SKINS } from './toastSkins';
import { toastWords } from './toastWords';

it('dresses the toasts of every decorated theme, and of no other', () => {
  const decorated = THEMES.filter(({ plus }) => plus).map(({ id }) => id);
  expect(Object.keys(TOAST_SKINS).sort()).toEqual(decorated.sort());
});

it.each(Object.entries(TOAST_SKINS))('can be read in %s', (_id, skin) => {
  const { caption, action } = toastWords(skin);
  expect(contrast(skin.fg, skin.bg)).toBeGreaterThanOrEqual(4.5);
  expect(contrast(caption, skin.bg)).toBeGreaterThanOrEqual(4.5);
  expect(contrast(action, mix(skin.bg, '#808080', 0.18))).toBeGreaterThanOrEqual(4.5);
});
