export { SaveTemplateSheet as default } from '@/screens/sheets/SaveTemplateSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
