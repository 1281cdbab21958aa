import { Later } from '@/shell/later/Later';

export default () => <Later screen="PrivacyScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
