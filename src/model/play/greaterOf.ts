import { canonicalText } from '@/model/exchange/canonicalText';

type Rank = readonly (string | number)[];

/**
 * The one of two records that ranks higher, by the first of its measures in which they differ. Equal ranks
 * are decided by the text, so that all devices pick the same record and don't go on sending each other theirs.
 */
export function greaterOf<T>(a: T, b: T, rankOf: (record: T) => Rank): T {
  const theirs = rankOf(b);
  for (const [at, ours] of rankOf(a).entries()) {
    const other = theirs[at] ?? ours;
    if (ours !== other) return ours > other ? a : b;
  }
  return canonicalText(a) >= canonicalText(b) ? a : b;
}
