import { Later } from '@/shell/later/Later';

export default () => <Later screen="BlocksGuide" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
