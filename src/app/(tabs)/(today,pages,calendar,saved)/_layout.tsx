export { TabStack as default } from '@/shell/tabs/TabStack';

// A screen opened by its address has the tab's own screen beneath it.
export const unstable_settings = {
  anchor: 'index',
  pages: { anchor: 'pages' },
  calendar: { anchor: 'calendar' },
  saved: { anchor: 'saved' },
};
