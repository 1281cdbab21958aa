import { decodeBytes } from '@/platform/decodeBytes';
import { ENGLISH, LANGUAGES, type Language } from './languages';

const FIRST_BEYOND_ASCII = 0x80;
/** A sample that is long enough to tell languages apart. */
const SAMPLE = 2000;
const BEFORE_SAMPLE = 20;

/** Added to the score of the phone's own language, and of others that are written in its encoding. */
const OWN_LANGUAGE = 4;
const OWN_ENCODING = 2;
/** Subtracted for a less common encoding. */
const LESS_USUAL = 2;

/**
 * The most likely encoding of a text that isn't UTF-8: the one whose characters fit a language best. If several do,
 * it is that of the phone's own language.
 */
export async function guessCharset(bytes: Uint8Array, ownLanguage: string): Promise<string> {
  const first = bytes.findIndex((byte) => byte >= FIRST_BEYOND_ASCII);
  const sample = bytes.subarray(Math.max(0, first - BEFORE_SAMPLE), first + SAMPLE);
  const texts = new Map<string, string>();
  const charsets = new Set(LANGUAGES.flatMap(({ charsets }) => charsets));
  // At once: phones take some milliseconds for each, and an import may have thousands of files.
  await Promise.all(
    Array.from(charsets, async (charset) => {
      const text = await decodeBytes(sample, charset).catch(() => null);
      if (text !== null) texts.set(charset, text);
    }),
  );
  const own = LANGUAGES.find(({ language }) => language === ownLanguage) ?? ENGLISH;
  let best = { charset: 'windows-1252', odds: Number.NEGATIVE_INFINITY };
  for (const language of LANGUAGES) {
    const bonus =
      language === own ? OWN_LANGUAGE : language.charsets === own.charsets ? OWN_ENCODING : 0;
    for (const [place, charset] of language.charsets.entries()) {
      const text = texts.get(charset);
      if (text === undefined) continue;
      const odds = oddsOf(text, language) + bonus - place * LESS_USUAL;
      if (odds > best.odds) best = { charset, odds };
    }
  }
  return best.charset;
}

/** Signs that any language has, and those of them that can touch the word before or after them. */
const SIGNS = '–—‘’“”„‚…•€£§°«»¡¿™©®±×÷·¼½¾²³ªºµ¢\u00a0';
const SIGNS_AFTER_WORDS = '’‘·—–\u00a0…«»“”®™©²³ªº';
const SIGNS_BEFORE_WORDS = '’‘·—–\u00a0…«»“”„®™';

const isSmall = (letter: string) => letter.toUpperCase() !== letter;
const isLetter = (sign: string) => sign.toUpperCase() !== sign.toLowerCase();
const isLatin = (letter: string) => /[@-~]/.test(letter);
const isAscii = (letter: string) => letter < '\x80';

/**
 * How likely these characters are in a language, as a logarithm. Each one is checked together with its neighbours.
 */
function oddsOf(text: string, { usual, rare, rareLetters = 1 }: Language): number {
  const usualOdds = Math.log((rare ? 0.6 : 0.97) / usual.length);
  const rareOdds = Math.log(0.4 / rareLetters);
  // No word mixes scripts, except that Japanese characters can be right next to Latin ones.
  const hasScript = rare !== undefined && rareLetters < 100;
  const letters = Array.from(text);
  let odds = 0;
  for (const [at, letter] of letters.entries()) {
    const before = letters[at - 1] ?? ' ';
    if (isAscii(letter)) {
      if (hasScript && !isAscii(before) && !SIGNS.includes(before) && isLatin(letter)) odds -= 5;
    } else if (SIGNS.includes(letter)) {
      odds += signOdds(before, letter, letters[at + 1] ?? ' ');
    } else {
      const small = letter.toLowerCase();
      odds += usual.includes(small) ? usualOdds : rare?.test(small) ? rareOdds : -14;
      if (small !== letter) odds -= isSmall(before) ? 9 : 1.5;
      if (hasScript && isLatin(before)) odds -= 5;
      // In the Latin script, letters with accents rarely follow each other.
      if (!rare && !isAscii(before) && !SIGNS.includes(before)) odds -= 2;
    }
  }
  return odds;
}

/**
 * A single sign where signs stand, as in "don’t" and "£5", is likelier than any letter. Otherwise the many signs
 * of an English text would seem to be the accents of some other language.
 */
function signOdds(before: string, sign: string, after: string): number {
  let odds = isAscii(before) && isAscii(after) ? -1.5 : -4.5;
  if (isLetter(before) && !SIGNS_AFTER_WORDS.includes(sign)) odds -= 4.5;
  if (isSmall(after) && isAscii(after) && !SIGNS_BEFORE_WORDS.includes(sign)) odds -= 5;
  return odds;
}
