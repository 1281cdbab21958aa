import type { ReactNode } from 'react';

export type ModalWindowProps = {
  /** What a screen reader says when it opens. */
  label: string;
  /** Fills the screen. Otherwise the content is centred over a dimmed background. */
  whole?: boolean;
  /** The user pressed the back or Escape key. */
  onLeave: () => void;
  children: ReactNode;
};
