import type { ReactElement, RefObject } from 'react';

export type PullableProps = {
  /** How far the list is scrolled. */
  offset: RefObject<number>;
  /** The list. */
  children: ReactElement;
};
