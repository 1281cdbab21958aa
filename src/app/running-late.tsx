export { RunningLateSheet as default } from '@/screens/sheets/RunningLateSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
