import { Later } from '@/shell/later/Later';

export default () => <Later screen="SharingScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
