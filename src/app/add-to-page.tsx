import { Later } from '@/shell/later/Later';

export default () => <Later screen="AddToPageSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
