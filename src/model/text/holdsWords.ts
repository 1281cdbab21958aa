import { visibleText } from './inlineMarks';

const wordsIn = (text: string) => visibleText(text).match(/[\p{L}\p{N}]+|\S/gu) ?? [];

/**
 * Whether `whole` contains all words of `part` in the same order: then words were only added to it.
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
