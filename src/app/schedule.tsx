import { Later } from '@/shell/later/Later';

export default () => <Later screen="ScheduleSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
