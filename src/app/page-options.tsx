import { Later } from '@/shell/later/Later';

export default () => <Later screen="PageOptionsSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
