import { type Href, router, useSegments, useUnstableGlobalHref } from 'expo-router';
import { useEffect, useRef } from 'react';
import { keepSheet, takeSheet } from './keptSheet';

/** Reopens the sheet that was open when the page was reloaded, over the same screen. */
export function useKeptSheet(): void {
  const href = useUnstableGlobalHref();
  const [root, tab]: readonly string[] = useSegments();
  const beneath = useRef('/');
  useEffect(() => {
    if (root === '(tabs)') {
      beneath.current = `/(tabs)/${tab}${href}`;
      return;
    }
    const keep = () => keepSheet(beneath.current);
    addEventListener('pagehide', keep);
    return () => removeEventListener('pagehide', keep);
  }, [href, root, tab]);

  useEffect(() => {
    const sheet = takeSheet();
    if (sheet) router.push(sheet as Href);
  }, []);
}
