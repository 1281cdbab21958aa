import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { flushSync } from 'react-dom';

type Scheduler = { postTask(run: () => void, options: { priority: 'user-blocking' }): unknown };
const { scheduler } = globalThis as { scheduler?: Scheduler };

/**
 * Shows the tab whose route has this key. After a click, browsers run what the router and React schedule only after the
 * next frame, which would still show the old tab. So this renders the new one synchronously, in a task of its own.
 */
export function goToTab(props: BottomTabBarProps, key: string): void {
  const { state, descriptors, navigateToTab } = props;
  const from = state.routes[state.index];
  const to = state.routes.find((route) => route.key === key);
  const navigation = from && descriptors[from.key]?.navigation;
  if (!scheduler?.postTask || !navigation || !to) {
    navigateToTab(key);
    return;
  }
  const { name, params } = to;
  const go = () => navigation.dispatchSync({ type: 'NAVIGATE', payload: { name, params } });
  scheduler.postTask(() => flushSync(go), { priority: 'user-blocking' });
}
