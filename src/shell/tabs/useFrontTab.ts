import { useSegments } from 'expo-router';
import { useState } from 'react';
import { TABS, type TabGroup } from './tabs';

/** The tab in front, also while a sheet is open over it. */
export function useFrontTab(): TabGroup {
  const segments: readonly string[] = useSegments();
  const inFront = TABS.find(({ group }) => segments.includes(group))?.group;
  const [last, setLast] = useState<TabGroup>(inFront ?? '(today)');
  if (inFront && inFront !== last) setLast(inFront);
  return inFront ?? last;
}
