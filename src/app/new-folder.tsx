export { NewFolderSheet as default } from '@/screens/sheets/NewFolderSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
