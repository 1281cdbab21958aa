import type { OnShare } from './types';

// Nothing is shared into a page; an address that brings words opens the same screen.
export const onShare: OnShare = () => () => {};
