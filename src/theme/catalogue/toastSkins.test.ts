import { expect, it } from 'vitest';
import { contrast, mix } from '../colour';
import { TOAST_SKINS } from './toastSkins';
import { toastWords } from './toastWords';

it.each(Object.entries(TOAST_SKINS))('can be read in %s', (_id, skin) => {
  const { caption, action } = toastWords(skin);
  expect(contrast(skin.fg, skin.bg)).toBeGreaterThanOrEqual(4.5);
  expect(contrast(caption, skin.bg)).toBeGreaterThanOrEqual(4.5);
  expect(contrast(action, mix(skin.bg, '#808080', 0.18))).toBeGreaterThanOrEqual(4.5);
});
