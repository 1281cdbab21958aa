export { AppIconScreen as default } from '@/screens/settings/icon/AppIconScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
