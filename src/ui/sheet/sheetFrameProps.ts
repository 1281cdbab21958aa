import type { ReactNode } from 'react';

export type SheetFrameProps = {
  /** What a screen reader says when it opens. */
  label: string;
  children: ReactNode;
};
