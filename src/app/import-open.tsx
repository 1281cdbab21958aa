export { ImportOpen as default } from '@/screens/import/ImportOpen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
