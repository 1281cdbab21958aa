export { ScheduleSheet as default } from '@/screens/sheets/schedule/ScheduleSheet';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
