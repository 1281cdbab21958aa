import type { ReactNode } from 'react';

export type ModalWindowProps = {
  /** What a screen reader says when it opens. */
  label: string;
  /** Fills the screen and hides what is behind it, where a question stands in the middle. */
  whole?: boolean;
  /** The user pressed the back or Escape key. */
  onLeave: () => void;
  children: ReactNode;
};
