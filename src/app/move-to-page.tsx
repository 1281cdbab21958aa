import { Later } from '@/shell/later/Later';

export default () => <Later screen="MoveToPageSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
