import type { ReactNode } from 'react';

/** Stands over the top edge of the keyboard, or the bottom of the screen while there is none. */
export type KeyboardEdgeProps = {
  /** What is left free below it. */
  gap: number;
  children: ReactNode;
};
