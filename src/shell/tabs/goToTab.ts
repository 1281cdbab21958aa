import type { BottomTabBarProps } from 'expo-router/js-tabs';

/** Shows the tab whose route has this key. */
export const goToTab = ({ navigateToTab }: BottomTabBarProps, key: string): void =>
  navigateToTab(key);
