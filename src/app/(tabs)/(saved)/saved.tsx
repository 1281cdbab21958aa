export { SavedScreen as default } from '@/screens/saved/SavedScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
