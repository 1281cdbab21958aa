import { Later } from '@/shell/later/Later';

export default () => <Later screen="ImportReview" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
