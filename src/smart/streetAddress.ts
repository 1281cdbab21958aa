import { HOUSE_NUMBER_START, NOT_A_STREET_WORDS, STREET_WORDS } from '@/model/text/streets';
import { anyOf, wordList } from '@/model/text/wordPattern';

const inAnyCase = (word: string) =>
  word.replace(/[a-z]/g, (letter) => `[${letter}${letter.toUpperCase()}]`);

const STREET_TYPE = `(?:${wordList(STREET_WORDS).map(inAnyCase).join('|')})(?!\\w)`;

/**
 * A house number, one to four capitalised words and a street word: '12 King St'. Only the street word
 * may be in any case.
 */
export const STREET_ADDRESS_RE = new RegExp(
  `${HOUSE_NUMBER_START}\\d{1,6}[A-Za-z]?\\s+(?!${anyOf(NOT_A_STREET_WORDS)})(?:[A-Z][\\p{L}'.-]{0,40}\\s){1,4}?${STREET_TYPE}\\.?`,
  'gu',
);
