import { Later } from '@/shell/later/Later';

export default () => <Later screen="FolderLookSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
