export { MoveToPageSheet as default } from '@/screens/sheets/MoveToPageSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
