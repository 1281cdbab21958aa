import { Later } from '@/shell/later/Later';

export default () => <Later screen="ImportScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
