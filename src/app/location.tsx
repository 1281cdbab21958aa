import { Later } from '@/shell/later/Later';

export default () => <Later screen="LocationSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
