export { RootLayout as default } from '@/shell/RootLayout';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
