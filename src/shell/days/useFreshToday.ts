import { usePathname, useSegments } from 'expo-router';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { showTab } from '@/ui/showTab';
import { useFrontTab } from '../tabs/useFrontTab';

/** For how long Today's tab keeps a screen that the user opened in it. */
const STAYS_MS: Millis = 60 * 60_000;

/**
 * Shows Today again when the user returns to its tab after a while, or to the application on another day. Otherwise
 * they would find a page that they once opened from a search.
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
