import { useNavigation } from 'expo-router';
import { Platform } from 'react-native';
import { showTab } from '@/ui/showTab';

/** What a search begins with when somebody comes back to it. */
export type SearchParams = { readonly query?: string; readonly filter?: string };

export type LeaveForTab = (path: '/' | '/saved') => void;

const ROOTS = { '/': 'index', '/saved': 'saved' } as const;

/**
 * Shows a tab's own screen in place of the search. In the browser this is a step like every other: its
 * Back button leads to the results again.
 */
export function useLeaveForTab(search: SearchParams): LeaveForTab {
  const navigation = useNavigation();
  return (path) => {
    const screens = navigation.getState();
    const root = screens?.routes[0];
    const tabs = navigation.getParent();
    const state = tabs?.getState();
    const isBelow = root?.name === ROOTS[path];
    if (Platform.OS !== 'web' || !isBelow || !tabs || !state) return showTab(path);
    // The router would go back to what lies under the search, and the browser with it. So it first goes
    // on to the same screen, and then forgets what that lies on.
    navigation.dispatch({ type: 'SET_PARAMS', payload: { params: search } });
    navigation.dispatch({ type: 'PUSH', payload: { name: root.name } });
    const routes = state.routes.map((tab) =>
      tab.state?.key === screens?.key
        ? { ...tab, state: { ...screens, index: 0, routes: [root] } }
        : tab,
    );
    tabs.dispatch({ type: 'RESET', target: state.key, payload: { ...state, routes } });
  };
}
