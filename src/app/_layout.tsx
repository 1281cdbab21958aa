export { RootLayout as default } from '@/shell/RootLayout';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';

// A sheet opened by its address has the tabs beneath it.
export const unstable_settings = { anchor: '(tabs)' };
