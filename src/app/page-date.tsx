import { Later } from '@/shell/later/Later';

export default () => <Later screen="PageDateSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
