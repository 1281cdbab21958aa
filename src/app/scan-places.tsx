import { Later } from '@/shell/later/Later';

export default () => <Later screen="ScanPlacesSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
