export { TodayScreen as default } from '@/screens/days/TodayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
