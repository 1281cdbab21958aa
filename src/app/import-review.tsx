export { ImportReview as default } from '@/screens/import/ImportReview';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
