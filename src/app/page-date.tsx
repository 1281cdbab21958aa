export { PageDateSheet as default } from '@/screens/sheets/PageDateSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
