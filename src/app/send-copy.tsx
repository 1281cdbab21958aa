import { Later } from '@/shell/later/Later';

export default () => <Later screen="SendCopySheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
