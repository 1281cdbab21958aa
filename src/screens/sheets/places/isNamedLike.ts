import { fold } from '@/model/text/fold';
import { STREET_WORDS } from '@/model/text/streets';
import { wordSet } from '@/model/text/wordPattern';

const wordsOf = (text: string): string[] => fold(text).match(/[\p{L}\d]+/gu) ?? [];

/** Maps write 'Street' for 'St'. */
const isFiller = wordSet(`the, ${STREET_WORDS}`);

/**
 * Whether what a map found is what was looked for. It always finds something: a town or a street that
 * shares a word with a shopping list.
 *
 *     isNamedLike('12 King St', '12 King Street, Newtown') // true
 *     isNamedLike('Oat milk', 'Milk Lane, London') // false
 */
export function isNamedLike(wanted: string, found: string): boolean {
  const all = wordsOf(wanted);
  const telling = all.filter((word) => !isFiller(word));
  const there = new Set(wordsOf(found));
  return all.length > 0 && (telling.length > 0 ? telling : all).every((word) => there.has(word));
}
