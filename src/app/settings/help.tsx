import { Later } from '@/shell/later/Later';

export default () => <Later screen="HelpScreen" />;
