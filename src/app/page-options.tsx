export { PageOptionsSheet as default } from '@/screens/sheets/PageOptionsSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
