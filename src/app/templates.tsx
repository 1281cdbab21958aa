export { TemplatesSheet as default } from '@/screens/sheets/TemplatesSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
