import { Later } from '@/shell/later/Later';

export default () => <Later screen="ImportOpen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
