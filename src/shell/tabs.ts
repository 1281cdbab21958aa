import type { MaterialIcon } from '@/ui/Icon';
import { type TabGroup, useWide } from '@/ui/useWide';

export type Tab = {
  /** The route group that holds the tab's screens. */
  readonly group: TabGroup;
  readonly label: string;
  /** Its own screen in that group, and where that is found. */
  readonly root: string;
  readonly path: '/';
  readonly icon: MaterialIcon;
  readonly selectedIcon: MaterialIcon;
};

/** The places of the application, in order. Tab bar and sidebar appear once there are two. */
export const TABS: readonly Tab[] = [
  {
    group: '(today)',
    label: 'Today',
    root: 'index',
    path: '/',
    icon: 'text-box-outline',
    selectedIcon: 'text-box',
  },
];

const hasChoice = TABS.length > 1;

/** Whether a bar of tabs lies along the bottom, except while a note is written. */
export const useTabBarShown = () => !useWide() && hasChoice;

export const useSidebarShown = () => useWide() && hasChoice;
