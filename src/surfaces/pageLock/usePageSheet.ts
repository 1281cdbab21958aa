import { useNavigation, useRoute, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { lockedPageOf, type PageRef } from '@/model/pages/lockedPageOf';
import { currentAppState, onAppState } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { type SheetState, sheetState } from './sheetState';
import { usePageUnlocks } from './usePageUnlocks';

/**
 * What a sheet about a page, or about a note, may show right now. Once the page is locked again the
 * sheet goes, with all that was opened from it.
 */
export function usePageSheet(ref: PageRef): SheetState {
  const locked = useNotes(({ data }) => lockedPageOf(data, ref));
  const unlocked = usePageUnlocks(({ ids }) => locked === null || ids.has(locked));
  // The phone's own question lies over the sheet, and needs no cover under it.
  const asking = usePageUnlocks((unlocks) => unlocks.asking);
  const appState = useSyncExternalStore(onAppState, currentAppState);
  const state = sheetState(unlocked, locked !== null, asking ? 'active' : appState);

  const leave = useEffectEvent(useLeaveSheet());
  useEffect(() => {
    if (state === 'close') leave();
  }, [state]);
  return state;
}

function useLeaveSheet(): () => void {
  const router = useRouter();
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => {
    const routes = navigation.getState()?.routes ?? [];
    const place = routes.findIndex((route) => route.key === key);
    if (place > 0) {
      navigation.dispatch({ type: 'POP', payload: { count: routes.length - place } });
    } else if (place === 0) {
      router.replace('/');
    }
  };
}
