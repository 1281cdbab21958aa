import { usePathname, useSegments } from 'expo-router';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { showTab } from '@/ui/showTab';
import { useFrontTab } from '../tabs/useFrontTab';

/** Nobody looks for what they opened there longer ago. */
const STAYS_MS: Millis = 60 * 60_000;

/**
 * Who comes back to the tab of Today after a while, or to the application on another day, finds Today and
 * not a page from an old search.
 */
export function useFreshToday(): void {
  const isInFront = useFrontTab() === '(today)';
  const path = usePathname();
  const shown = useRef({ path, at: 0 });
  useLayoutEffect(() => {
    if (!isInFront) return;
    const { path: last, at } = shown.current;
    if (at > 0 && path !== '/' && path === last && now() - at > STAYS_MS) showTab('/');
    shown.current = { path, at: 0 };
    return () => {
      shown.current = { path, at: now() };
    };
  }, [isInFront, path]);

  const [root] = useSegments();
  const isElsewhere = isInFront && root === '(tabs)' && path !== '/';
  useEffect(() => {
    if (!isElsewhere) return;
    return hearOf('cameNextDay', () => {
      if (!useUI.getState().editing) showTab('/');
    });
  }, [isElsewhere]);
}
