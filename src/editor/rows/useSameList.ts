import { useState } from 'react';
import { isSameList } from '@/model/stableList';

/** Returns the previous list while its items are the same, so that it causes no re-render. */
export function useSameList<T>(latest: readonly T[]): readonly T[] {
  const [kept, keep] = useState(latest);
  if (isSameList(kept, latest)) return kept;
  keep(latest);
  return latest;
}
