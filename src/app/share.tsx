import { Later } from '@/shell/later/Later';

export default () => <Later screen="ShareScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
