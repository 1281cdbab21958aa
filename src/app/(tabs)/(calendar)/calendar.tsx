export { CalendarScreen as default } from '@/screens/calendar/CalendarScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
