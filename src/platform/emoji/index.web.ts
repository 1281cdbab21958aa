import { Asset } from 'expo-asset';
import type { LendEmoji } from './types';

/** Some computers with Linux have none, and show an empty box for each. */
export const lendEmoji: LendEmoji = (fonts) => {
  if (hasEmoji()) return;
  const { uri } = Asset.fromModule(require('twemoji-colr-font/twemoji.woff2'));
  const rules = [SYSTEM_FONT, ...fonts].map(
    (font) =>
      `@font-face { font-family: "${font}"; src: url("${uri}"); unicode-range: ${EMOJI}; font-display: swap }`,
  );
  // The browser fetches the file once, for the first emoji it has to draw. As styles, pictures of what is on
  // the screen find them, too.
  const style = document.createElement('style');
  style.textContent = rules.join('\n');
  document.head.append(style);
};

/** Stands among the system's fonts in every style, and on no computer that lacks emoji. */
const SYSTEM_FONT = 'Segoe UI';

/**
 * With what joins them. Digits and arrows belong to the text around them. So does U+FE0F: the font would take
 * the digit before it along, and has none.
 */
const EMOJI = 'U+200D, U+231A-23FA, U+2600-27BF, U+2B1B-2B55, U+1F000-1FAFF, U+E0020-E007F';

/** Only a font for emoji draws black letters in colours. */
function hasEmoji(): boolean {
  const pen = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
  if (!pen) return true;
  pen.font = '24px sans-serif';
  pen.fillText('😀', 0, 24);
  const { data } = pen.getImageData(0, 0, 32, 32);
  return data.some((value, at) => at % 4 === 0 && value !== data[at + 2]);
}
