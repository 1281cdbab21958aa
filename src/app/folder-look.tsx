export { FolderLookSheet as default } from '@/screens/sheets/FolderLookSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
