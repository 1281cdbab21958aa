import type { FocusPaper } from './focusPaperType';

// The browser's focus shows that the note is still written, and losing it that the user went elsewhere.
export const focusPaper: FocusPaper = (paper) =>
  (paper as unknown as HTMLElement | null)?.focus({ preventScroll: true });
