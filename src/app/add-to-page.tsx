export { AddToPageSheet as default } from '@/screens/sheets/AddToPageSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
