import { Later } from '@/shell/later/Later';

export default () => <Later screen="RunningLateSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
