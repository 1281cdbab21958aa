export { FontScreen as default } from '@/screens/settings/FontScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
