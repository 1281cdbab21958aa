import { Later } from '@/shell/later/Later';

export default () => <Later screen="DuplicateForDateSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
