import type { ReactNode } from 'react';

export type RestingTabProps = {
  /** The tab's route group, as in `TABS`. */
  group: string;
  children: ReactNode;
};
