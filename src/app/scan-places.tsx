export { ScanPlacesSheet as default } from '@/screens/sheets/places/ScanPlacesSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
