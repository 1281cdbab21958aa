import { Later } from '@/shell/later/Later';

export default () => <Later screen="ProfileScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
