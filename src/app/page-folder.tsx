import { Later } from '@/shell/later/Later';

export default () => <Later screen="PageFolderSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
