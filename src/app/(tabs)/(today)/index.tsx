export { TodayScreen as default } from '@/screens/today/TodayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
