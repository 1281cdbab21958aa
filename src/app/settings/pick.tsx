import { Later } from '@/shell/later/Later';

export default () => <Later screen="PickScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
