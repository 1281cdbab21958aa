import { typedLetters } from './hangul';
import { characterEnd } from './wholeCharacters';

const BEYOND_ASCII_RE = /[^\0-\x7f]/;

/** Letters that differ only by a stroke or by their place in a word, which `normalize` doesn't unify. */
const SAME: Readonly<Record<string, string>> = { ς: 'σ', ø: 'o', ł: 'l', đ: 'd', ħ: 'h', ŧ: 't' };
const SAME_RE = /[ςøłđħŧ]/g;

/**
 * The form in which texts are searched: without accents, in small letters.
 *
 *     fold('Café') // 'cafe'
 */
export function fold(text: string): string {
  if (!BEYOND_ASCII_RE.test(text)) return text.toLowerCase();
  const bare = text.normalize('NFD').replace(/\p{M}/gu, '');
  // Through upper case, since only that makes "Straße" the same as "STRASSE".
  const small = bare.toUpperCase().toLowerCase();
  return typedLetters(small.replace(SAME_RE, (letter) => SAME[letter] ?? letter));
}

/** The folded words of a search query, each once. */
export const searchWords = (query: string): string[] => [
  ...new Set(fold(query).match(/\S+/g) ?? []),
];

/** A cache by character. It stays small: a user's notes have a few hundred different ones. */
const lengths = new Map<string, number>();

function foldedLength(character: string): number {
  let length = lengths.get(character);
  if (length === undefined) {
    length = fold(character).length;
    lengths.set(character, length);
  }
  return length;
}

/**
 * For each letter of the folded text, where its character begins in the text itself.
 *
 *     foldedOrigins('한 e\u0301') // [0, 0, 0, 1, 2]
 */
export function foldedOrigins(text: string): readonly number[] {
  const origins: number[] = [];
  for (let start = 0; start < text.length; ) {
    const end = characterEnd(text, start + 1);
    for (let left = foldedLength(text.slice(start, end)); left > 0; left--) origins.push(start);
    start = end;
  }
  return origins;
}
