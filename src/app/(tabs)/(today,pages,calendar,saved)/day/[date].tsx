export { DayScreen as default } from '@/screens/days/DayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
