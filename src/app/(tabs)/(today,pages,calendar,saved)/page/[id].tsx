export { PageScreen as default } from '@/screens/pages/PageScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
