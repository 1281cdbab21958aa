import { Later } from '@/shell/later/Later';

export default () => <Later screen="DataScreen" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
