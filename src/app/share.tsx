export { ShareScreen as default } from '@/screens/share/ShareScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
