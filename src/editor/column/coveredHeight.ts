import type { UIState } from '@/state/useUI';

/** What the keyboard covers of the screen, or the block picker that stands in its place. */
export const coveredHeight = ({ keyboardHeight, picker }: UIState): number =>
  keyboardHeight || (picker?.height ?? 0);
