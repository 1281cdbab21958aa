import { useNavigation, useRoute, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { lockedPageOf, type PageRef } from '@/model/pages/lockedPageOf';
import { useNotes } from '@/state/useNotes';
import { useAppState } from '@/ui/timing/useAppState';
import { type SheetState, sheetState } from './sheetState';
import { usePageUnlocks } from './usePageUnlocks';

/**
 * What a sheet may show of its page or note right now. When the page is locked again, this closes the sheet, with
 * all screens opened from it.
 */
export function usePageSheet(ref: PageRef): SheetState {
  const locked = useNotes(({ data }) => lockedPageOf(data, ref));
  const unlocked = usePageUnlocks(({ ids }) => locked === null || ids.has(locked));
  // While the phone asks for its owner, the application isn't active, but the sheet needs no cover.
  const asking = usePageUnlocks((unlocks) => unlocks.asking);
  const appState = useAppState();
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
