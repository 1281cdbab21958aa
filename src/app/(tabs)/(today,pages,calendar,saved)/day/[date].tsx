export { DayScreen as default } from '@/screens/today/DayScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
