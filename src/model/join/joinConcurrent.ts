import { canonicalText } from '@/model/exchange/canonicalText';
import { isNumber, isText } from '@/model/exchange/checkValues';
import { holdsWords } from '@/model/text/holdsWords';
import { visibleText } from '@/model/text/inlineMarks';
import type { Version } from './join';
import { mergeTexts } from './mergeTexts';
import type { Way } from './ways';

/** Separates two versions that stay in one line. */
const OR = ' / ';

type Side = Pick<Version, 'value' | 'before'>;

/**
 * Merges two concurrent versions of a value, the winning one first. Undefined when they can't be merged into one.
 * Texts and counts need the common version (`before`) for a three-way merge. Without it, a text is only merged when it
 * contains all words of the other.
 */
export function joinConcurrent(
  { value: first, before }: Side,
  { value: second }: Side,
  way: Way,
): unknown {
  const old = before?.value;
  if (isText(first) && isText(second)) return joinWords(before && (old ?? ''), first, second, way);
  if (way === 'tick') return first || second;
  if (way === 'all') return joinAll([old ?? []].flat(), first, second);
  const areCounts = way === 'count' && isNumber(old) && isNumber(first) && isNumber(second);
  return areCounts ? Math.max(0, first + second - old) : undefined;
}

function joinWords(old: unknown, first: string, second: string, way: Way): string | undefined {
  if (way !== 'text' && way !== 'words' && way !== 'line') return undefined;
  if (isText(old)) {
    // A side that only changed how the text looks, such as bold names, hasn't rewritten it.
    const looks = visibleText(old);
    if (visibleText(first) === looks) return second;
    if (visibleText(second) === looks) return first;
    const merged = way === 'text' ? mergeTexts(old, first, second) : null;
    if (merged !== null) return merged;
  }
  if (holdsWords(first, second)) return first;
  if (holdsWords(second, first)) return second;
  if (way !== 'line' || old === undefined) return undefined;
  const [before, ...sides] = [old, first, second].map((line) => String(line).split(OR));
  return joinAll(before ?? [], ...(sides as [string[], string[]])).join(OR) || undefined;
}

/** The union of both sides without what either removed. Entries have no ids, so they are compared by content. */
function joinAll<T>(old: readonly T[], ...sides: readonly [unknown, unknown]): readonly T[] {
  const byText = (values: unknown) =>
    new Map([values ?? []].flat().map((value) => [canonicalText(value), value as T] as const));
  const before = byText(old);
  const first = byText(sides[0]);
  const second = byText(sides[1]);
  const stays = ([text]: readonly [string, T]) =>
    !before.has(text) || (first.has(text) && second.has(text));
  return [...new Map([...first, ...second].filter(stays)).values()];
}
