import type { BottomTabBarProps } from 'expo-router/js-tabs';

/** Brings the tab of that route to the front. */
export const goToTab = ({ navigateToTab }: BottomTabBarProps, key: string): void =>
  navigateToTab(key);
