import { Later } from '@/shell/later/Later';

export default () => <Later screen="ShareCardSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
