import { Later } from '@/shell/later/Later';

export default () => <Later screen="TemplatesSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
