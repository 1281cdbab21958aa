export { SendCopySheet as default } from '@/screens/sheets/sendCopy/SendCopySheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
