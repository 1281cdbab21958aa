export { FolderScreen as default } from '@/screens/pages/FolderScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
