import { decodeBytes } from '@/platform/decodeBytes';
import { LANGUAGES, type Language } from './languages';

const FIRST_BEYOND_ASCII = 0x80;
/** A sample that is long enough to tell languages apart. */
const SAMPLE = 2000;
const BEFORE_SAMPLE = 20;

/** Added to the score of the phone's own language, and subtracted for a less common encoding. */
const OWN_LANGUAGE = 4;
const LESS_USUAL = 2;

/**
 * The most likely encoding of a text that isn't UTF-8: the one whose characters fit a language best. If several do,
 * it is that of the phone's own language.
 */
export async function guessCharset(bytes: Uint8Array, ownLanguage: string): Promise<string> {
  const first = bytes.findIndex((byte) => byte >= FIRST_BEYOND_ASCII);
  const sample = bytes.subarray(Math.max(0, first - BEFORE_SAMPLE), first + SAMPLE);
  const texts = new Map<string, string>();
  for (const charset of new Set(LANGUAGES.flatMap(({ charsets }) => charsets))) {
    const text = await decodeBytes(sample, charset).catch(() => null);
    if (text !== null) texts.set(charset, text);
  }
  let best = { charset: 'windows-1252', odds: Number.NEGATIVE_INFINITY };
  for (const language of LANGUAGES) {
    const isOwn = language.language === ownLanguage;
    for (const [place, charset] of language.charsets.entries()) {
      const text = texts.get(charset);
      if (text === undefined) continue;
      const odds = oddsOf(text, language) + (isOwn ? OWN_LANGUAGE : 0) - place * LESS_USUAL;
      if (odds > best.odds) best = { charset, odds };
    }
  }
  return best.charset;
}

/** Signs that stand between words in any language. */
const SIGNS = '–—‘’“”„‚…•€£§°«»¡¿™©®±×·\u00a0';
const SIGNS_AT_WORDS = '’‘·—–\u00a0…«»“”„®™';

const isSmall = (letter: string) => letter.toUpperCase() !== letter;
const isLatin = (letter: string) => /[@-~]/.test(letter);
const isAscii = (letter: string) => letter < '\x80';

/**
 * How likely these characters are in a language, as a logarithm. Each one is checked together with the one before it.
 */
function oddsOf(text: string, { usual, rare, rareLetters = 1 }: Language): number {
  const usualOdds = Math.log((rare ? 0.6 : 0.97) / usual.length);
  const rareOdds = Math.log(0.4 / rareLetters);
  // No word mixes scripts, except that Japanese characters can be right next to Latin ones.
  const hasScript = rare !== undefined && rareLetters < 100;
  let odds = 0;
  let before = ' ';
  for (const letter of text) {
    if (isAscii(letter)) {
      if (SIGNS.includes(before))
        odds -= isSmall(letter) && !SIGNS_AT_WORDS.includes(before) ? 5 : 0;
      else if (!isAscii(before) && hasScript && isLatin(letter)) odds -= 5;
    } else if (SIGNS.includes(letter)) {
      odds -= isSmall(before) && !SIGNS_AT_WORDS.includes(letter) ? 9 : 4.5;
    } else {
      const small = letter.toLowerCase();
      odds += usual.includes(small) ? usualOdds : rare?.test(small) ? rareOdds : -14;
      if (small !== letter) odds -= isSmall(before) ? 9 : 1.5;
      if (hasScript && isLatin(before)) odds -= 5;
    }
    before = letter;
  }
  return odds;
}
