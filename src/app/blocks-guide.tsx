export { BlocksGuide as default } from '@/screens/guide/BlocksGuide';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
