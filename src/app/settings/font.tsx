import { Later } from '@/shell/later/Later';

export default () => <Later screen="FontScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
