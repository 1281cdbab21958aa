export { TodayScreen as default } from '@/days/TodayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
