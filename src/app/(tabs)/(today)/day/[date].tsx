export { DayScreen as default } from '@/days/DayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
