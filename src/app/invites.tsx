import { Later } from '@/shell/later/Later';

export default () => <Later screen="Invites" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
