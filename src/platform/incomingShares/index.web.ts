import type { OnShare } from './types';

// Other applications can't share into a page. A link with a text opens the same screen.
export const onShare: OnShare = () => () => {};
