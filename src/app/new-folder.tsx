import { Later } from '@/shell/later/Later';

export default () => <Later screen="NewFolderSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
