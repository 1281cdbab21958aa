import { Later } from '@/shell/later/Later';

export default () => <Later screen="SettingsScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
