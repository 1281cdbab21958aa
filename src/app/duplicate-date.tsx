export { DuplicateForDateSheet as default } from '@/screens/sheets/DuplicateForDateSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
