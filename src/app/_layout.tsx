export { RootError as ErrorBoundary } from '@/shell/RootError';
export { RootLayout as default } from '@/shell/RootLayout';

// A sheet opened by its address has the tabs beneath it.
export const unstable_settings = { anchor: '(tabs)' };
