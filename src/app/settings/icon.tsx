import { Later } from '@/shell/later/Later';

export default () => <Later screen="AppIconScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
