import { type Href, router, useNavigation, useNavigationContainerRef } from 'expo-router';
import { Platform } from 'react-native';
import { onBack } from '@/platform/back';
import { showTab } from '@/ui/showTab';
import { leaveSearch, type Search } from './leftSearches';

/** The name under which `leaveSearch` keeps the search to return to. */
export type SearchParams = { readonly left?: string };

export type LeaveForTab = (path: '/' | '/saved') => void;

const ROOTS = { '/': 'index', '/saved': 'saved' } as const;

/** Shows a tab's own screen in place of the search. From there, Back leads to the results again. */
export function useLeaveForTab(search: Search): LeaveForTab {
  const navigation = useNavigation();
  const container = useNavigationContainerRef();
  return (path) => {
    const params: SearchParams = { left: leaveSearch(search) };
    const screens = navigation.getState();
    const root = screens?.routes[0];
    const tabs = navigation.getParent();
    const state = tabs?.getState();
    if (!tabs || !state) return showTab(path);
    if (Platform.OS !== 'web') {
      const pathname = `/(tabs)/${state.routes[state.index]?.name}/search`;
      leadBack(container, tabs, { pathname, params } as Href);
      return showTab(path);
    }
    // From another tab, the browser's own Back leads to the results.
    if (root?.name !== ROOTS[path]) return showTab(path);
    // To show the tab's own screen, the router would go back past the search, and so would the
    // browser's history. So push that screen, and then drop the search below it.
    navigation.dispatch({ type: 'SET_PARAMS', payload: { params } });
    navigation.dispatch({ type: 'PUSH', payload: { name: root.name } });
    const routes = state.routes.map((tab) =>
      tab.state?.key === screens?.key
        ? { ...tab, state: { ...screens, index: 0, routes: [root] } }
        : tab,
    );
    tabs.dispatch({ type: 'RESET', target: state.key, payload: { ...state, routes } });
  };
}

type Container = ReturnType<typeof useNavigationContainerRef>;
type Tabs = { getState(): { readonly index: number } | undefined };

let forgetResults = () => {};

/**
 * On a phone, makes Back lead to the results from the next screen: the router has forgotten the
 * search, since its screen was left. Going on to another tab ends that.
 */
function leadBack(container: Container, tabs: Tabs, results: Href): void {
  forgetResults();
  let here: { readonly screen?: string; readonly tab?: number } | undefined;
  let release = () => {};
  const stop = container.addListener('state', () => {
    const route = container.getCurrentRoute() as { readonly key: string } | undefined;
    const now = { screen: route?.key, tab: tabs.getState()?.index };
    here ??= now;
    release();
    if (now.tab !== here.tab) forgetResults();
    else if (now.screen === here.screen) {
      release = onBack(() => {
        forgetResults();
        router.navigate(results);
      });
    }
  });
  forgetResults = () => {
    stop();
    release();
  };
}
