export { PagesScreen as default } from '@/screens/pages/PagesScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
