import { Later } from '@/shell/later/Later';

export default () => <Later screen="SaveTemplateSheet" />;
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
