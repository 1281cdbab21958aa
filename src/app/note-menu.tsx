import { Later } from '@/shell/later/Later';

export default () => <Later screen="NoteMenuSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
