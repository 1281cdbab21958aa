export { CrazyWidgetsScreen as default } from '@/game/CrazyWidgetsScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
