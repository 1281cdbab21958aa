import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { currentAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';
import { unlockPage } from './pageLock';
import { closeLockedPage } from './usePageUnlocks';

/** When to ask if the navigation doesn't report the end of the screen's transition. */
const ARRIVED_MS = 700;

type TransitionEnd = (event: { readonly data?: { readonly closing: boolean } }) => void;
type Listens = { addListener(type: 'transitionEnd', listener: TransitionEnd): () => void };

/**
 * Asks the owner to open a locked page, once per visit. Closes the page again when its screen unmounts, so a screen
 * that shows another page needs another `key`.
 */
export function useAutoUnlock(pageId: string, open: boolean): void {
  const navigation = useNavigation<Listens>();
  const asked = useRef(open);
  const isShut = useUI((ui) => ui.appLocked);

  useEffect(() => {
    // The application's own lock asks first.
    if (open || asked.current || isShut) return;
    const askOnce = () => {
      if (asked.current || currentAppState() !== 'active') return;
      asked.current = true;
      void unlockPage(pageId);
    };
    const cancel = after(ARRIVED_MS, askOnce);
    const stopListening = navigation.addListener('transitionEnd', (event) => {
      if (!event.data?.closing) askOnce();
    });
    return () => {
      cancel();
      stopListening();
    };
  }, [pageId, open, isShut, navigation]);

  useOnUnmount(() => closeLockedPage(pageId));
}
