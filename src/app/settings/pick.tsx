export { PickScreen as default } from '@/screens/settings/PickScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
