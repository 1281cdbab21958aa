export { SearchScreen as default } from '@/screens/search/SearchScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
