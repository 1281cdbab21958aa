export { TabsLayout as default } from '@/shell/tabs/TabsLayout';

// Without it, the router takes the tab with the shortest name for the first.
export const unstable_settings = { anchor: '(today)' };
