export { LocationSheet as default } from '@/screens/sheets/places/LocationSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
