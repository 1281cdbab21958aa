export { ImportScreen as default } from '@/screens/import/ImportScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
