// Street addresses end in a street word and begin with a house number.

import { NOT_A_STREET_WORDS, STREET_WORDS } from './vocabulary/streets';
import { anyOf, wordList } from './wordPattern';

/** The source of any one street word as written in the list, in lower case. */
export const STREET_TYPE = anyOf(STREET_WORDS);

const inAnyCase = (word: string) =>
  word.replace(/[a-z]/g, (letter) => `[${letter}${letter.toUpperCase()}]`);

/** The same for patterns in which case counts elsewhere: 'St', 'ST' and 'st'. */
const STREET_TYPE_ANY_CASE = `(?:${wordList(STREET_WORDS).map(inAnyCase).join('|')})(?!\\w)`;

/** Stands right after a house number and refuses measures and counts: '5 minutes drive'. */
export const NOT_A_STREET_NAME = `(?!${anyOf(NOT_A_STREET_WORDS)})`;

/** A house number, one to four capitalised words and a street word: '12 King St'. */
export const ADDRESS_SOURCE = `\\d{1,6}[A-Za-z]?\\s+${NOT_A_STREET_NAME}(?:[A-Z][\\p{L}'.-]{0,40}\\s){1,4}?${STREET_TYPE_ANY_CASE}`;
