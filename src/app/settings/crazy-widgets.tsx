export { CrazyWidgetsScreen as default } from '@/play/playful';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
