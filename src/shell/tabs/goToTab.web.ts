import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { flushSync } from 'react-dom';

type Scheduler = { postTask(run: () => void, options: { priority: 'user-blocking' }): unknown };
const { scheduler } = globalThis as { scheduler?: Scheduler };

/**
 * Brings the tab of that route to the front. After a click the browser lets what the router and React put off
 * wait for the next frame, which would still show the tab that was left.
 */
export function goToTab(props: BottomTabBarProps, key: string): void {
  const { state, descriptors, navigateToTab } = props;
  const [from, to] = [state.routes[state.index], state.routes.find((route) => route.key === key)];
  const navigation = from && descriptors[from.key]?.navigation;
  if (!scheduler?.postTask || !navigation || !to) {
    navigateToTab(key);
    return;
  }
  const { name, params } = to;
  const go = () => navigation.dispatchSync({ type: 'NAVIGATE', payload: { name, params } });
  scheduler.postTask(() => flushSync(go), { priority: 'user-blocking' });
}
