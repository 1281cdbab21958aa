import { visibleText } from './inlineMarks';

const wordsIn = (text: string) => visibleText(text).match(/[\p{L}\p{N}]+|\S/gu) ?? [];

/**
 * Whether somebody has only written on in a text: all its words are there, in their order.
 *
 *     holdsWords('Oat milk and bread', 'Milk') // false: it was "milk"
 *     holdsWords('Milk and bread', 'Milk') // true
 */
export function holdsWords(whole: string, part: string): boolean {
  const words = wordsIn(part);
  let found = 0;
  for (const word of wordsIn(whole)) if (word === words[found]) found += 1;
  return found === words.length;
}
