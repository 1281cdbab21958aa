export { NoteMenuSheet as default } from '@/screens/sheets/NoteMenuSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
