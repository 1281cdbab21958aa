import { Asset } from 'expo-asset';
import { EMOJI_FONT } from '../systemFonts/emojiFont';
import type { LendEmoji } from './types';

/** Some Linux computers have no emoji font, and show an empty box for each emoji. */
export const lendEmoji: LendEmoji = (fonts) => {
  if (hasEmoji()) return;
  const { uri } = Asset.fromModule(require('twemoji-colr-font/twemoji.woff2'));
  const rules = [EMOJI_FONT, ...fonts].map(
    (font) =>
      `@font-face { font-family: "${font}"; src: url("${uri}"); unicode-range: ${EMOJI}; font-display: swap }`,
  );
  // The browser downloads the file when it draws the first emoji. These are style rules, not `FontFace`
  // objects, so that pictures of a view (viewPicture) include them.
  const style = document.createElement('style');
  style.textContent = rules.join('\n');
  document.head.append(style);
};

/**
 * The ranges of emoji, with the characters that join them. Without digits, arrows and U+FE0F, which belong to
 * the text around them: with U+FE0F this font would also be used for the digit before it, and it has no
 * digits.
 */
const EMOJI = 'U+200D, U+231A-23FA, U+2600-27BF, U+2B1B-2B55, U+1F000-1FAFF, U+E0020-E007F';

/** Draws an emoji in black, and checks for colours: only an emoji font draws any. */
function hasEmoji(): boolean {
  const pen = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
  if (!pen) return true;
  pen.font = '24px sans-serif';
  pen.fillText('😀', 0, 24);
  const { data } = pen.getImageData(0, 0, 32, 32);
  return data.some((value, at) => at % 4 === 0 && value !== data[at + 2]);
}
