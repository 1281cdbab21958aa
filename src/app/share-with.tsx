import { Later } from '@/shell/later/Later';

export default () => <Later screen="ShareWith" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
