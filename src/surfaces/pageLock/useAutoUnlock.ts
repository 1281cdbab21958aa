import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { currentAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';
import { unlockPage } from './pageLock';
import { closeLockedPage } from './usePageUnlocks';

/** The screen has arrived by then, also where nobody tells so. */
const ARRIVED_MS = 700;

type TransitionEnd = (event: { readonly data?: { readonly closing: boolean } }) => void;
type Listens = { addListener(type: 'transitionEnd', listener: TransitionEnd): () => void };

/**
 * Asks for a locked page by itself, once in a visit. The page is locked again when its screen goes;
 * a screen that shows another page must be a new one.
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
