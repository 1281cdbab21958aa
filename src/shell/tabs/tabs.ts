import type { MaterialIcon } from '@/ui/Icon';

export type TabGroup = '(today)' | '(pages)' | '(calendar)' | '(saved)';

export type Tab = {
  /** The route group that holds the tab's screens. */
  readonly group: TabGroup;
  readonly label: string;
  /** The route name of the tab's first screen. */
  readonly root: string;
  /** The address of that screen. */
  readonly path: '/' | '/pages' | '/calendar' | '/saved';
  readonly icon: MaterialIcon;
  readonly selectedIcon: MaterialIcon;
};

/** The tabs, in the order in which they are shown. */
export const TABS: readonly Tab[] = [
  {
    group: '(today)',
    label: 'Today',
    root: 'index',
    path: '/',
    icon: 'text-box-outline',
    selectedIcon: 'text-box',
  },
  {
    group: '(pages)',
    label: 'Pages',
    root: 'pages',
    path: '/pages',
    icon: 'file-document-outline',
    selectedIcon: 'file-document',
  },
  {
    group: '(calendar)',
    label: 'Calendar',
    root: 'calendar',
    path: '/calendar',
    icon: 'calendar-blank-outline',
    selectedIcon: 'calendar-blank',
  },
  {
    group: '(saved)',
    label: 'Saved',
    root: 'saved',
    path: '/saved',
    icon: 'bookmark-outline',
    selectedIcon: 'bookmark',
  },
];
