import { Later } from '@/shell/later/Later';

export default () => <Later screen="ThemeScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
