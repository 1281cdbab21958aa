export { NoteMenuSheet as default } from '@/sheets/NoteMenuSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
