import type { ReactNode } from 'react';

export type RestingTabProps = {
  /** The tab, as its group of routes is named. */
  group: string;
  children: ReactNode;
};
