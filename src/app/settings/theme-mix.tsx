import { Later } from '@/shell/later/Later';

export default () => <Later screen="ThemeMixScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
