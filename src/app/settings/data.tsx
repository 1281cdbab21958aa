export { DataScreen as default } from '@/screens/settings/data/DataScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
