export { ShareCardSheet as default } from '@/screens/sheets/shareCard/ShareCardSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
