import { fold } from '@/model/text/fold';
import { STREET_WORDS } from '@/model/text/streets';
import { wordSet } from '@/model/text/wordPattern';

const wordsOf = (text: string): string[] => fold(text).match(/[\p{L}\d]+/gu) ?? [];

/** Words that don't count, since maps may write 'Street' for 'St'. */
const isFiller = wordSet(`the, ${STREET_WORDS}`);

/**
 * Whether a search result has the name that was searched for. Maps always return something, if only
 * a street that shares a word with a shopping list.
 */
export function isNamedLike(wanted: string, found: string): boolean {
  const all = wordsOf(wanted);
  const telling = all.filter((word) => !isFiller(word));
  const there = new Set(wordsOf(found));
  return all.length > 0 && (telling.length > 0 ? telling : all).every((word) => there.has(word));
}
