export { PageFolderSheet as default } from '@/screens/sheets/PageFolderSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
