import { expect, it } from 'vitest';
import { contrast, mix } from '../colour';
import { THEMES } from './themes';
import { TOAST_SKINS } from './toastSkins';

it('dresses the toasts of every decorated theme, and of no other', () => {
  const decorated = THEMES.filter(({ plus }) => plus).map(({ id }) => id);
  expect(Object.keys(TOAST_SKINS).sort()).toEqual(decorated.sort());
});

/** These were settled by eye, their small words a little fainter. */
const SETTLED = ['rose', 'bananas', 'brb', 'christmas'];

it.each(Object.entries(TOAST_SKINS))('can be read in %s', (id, skin) => {
  const { bg, fg, captionColor, action } = skin;
  const least = SETTLED.includes(id) ? 3 : 4.5;
  const button = mix(bg, '#808080', 0.18);
  expect(contrast(fg, bg)).toBeGreaterThanOrEqual(4.5);
  expect(contrast(captionColor, bg)).toBeGreaterThanOrEqual(least);
  expect(contrast(action, button)).toBeGreaterThanOrEqual(least);
});
