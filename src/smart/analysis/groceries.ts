import { visibleText } from '@/model/text/inlineMarks';
import { wordSet } from '@/model/text/wordPattern';
import { GROCERIES } from '@/smart/vocabulary/groceries';

/** An amount before an item: '500 g', '2x', '1/2 cup'. */
export const QUANTITY_RE = /^\d+(?:[.,/]\d+)?\s*(?:kg|g|ml|l|cups?|tbsp|tsp|x)?(?!\w)/i;
const MEASURE_RE = /^\d+(?:[.,/]\d+)?\s*(?:kg|g|ml|l|cups?|tbsp|tsp)\b/i;

export const isGroceryWord = wordSet(GROCERIES);

/** isGrocery('500 g Flour') // true */
export function isGrocery(item: string): boolean {
  const thing = visibleText(item)
    .trim()
    .replace(QUANTITY_RE, '')
    .replace(/[.!]\s*$/, '')
    .trim();
  return isGroceryWord(thing) || isGroceryWord(thing.replace(/s$/i, ''));
}

/** The name of a dish above its ingredients: 'Pancakes' above '200g flour' and '2 eggs'. */
export function isDish(first: string, rest: readonly string[]): boolean {
  const measured = rest.filter((item) => MEASURE_RE.test(item)).length;
  const counted = rest.filter((item) => QUANTITY_RE.test(item)).length;
  if (/\d/.test(first) || measured === 0) return false;
  return isGrocery(first) ? measured === rest.length : counted >= 2;
}
