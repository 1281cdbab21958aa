import { useState } from 'react';
import { isSameList } from '@/model/stableList';

/** The list of the last time while its items are the same, so that nothing is drawn again for it. */
export function useSameList<T>(latest: readonly T[]): readonly T[] {
  const [kept, keep] = useState(latest);
  if (isSameList(kept, latest)) return kept;
  keep(latest);
  return latest;
}
