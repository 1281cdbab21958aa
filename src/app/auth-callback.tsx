import { Later } from '@/shell/later/Later';

export default () => <Later screen="AuthCallback" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
