export { SettingsLayout as default } from '@/screens/settings/SettingsLayout';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';

// A screen opened by its address has the list of all settings beneath it.
export const unstable_settings = { anchor: 'index' };
