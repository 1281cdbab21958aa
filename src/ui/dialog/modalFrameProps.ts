import type { ReactNode } from 'react';

export type ModalFrameProps = {
  /** What a screen reader says when it opens. */
  label: string;
  /** The user pressed the back or Escape key. */
  onLeave: () => void;
  children: ReactNode;
};
