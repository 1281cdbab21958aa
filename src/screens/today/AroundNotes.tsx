import type { ReactNode } from 'react';
import { TodayEdge } from '@/backdrops/TodayBackdrop';
import { useBehind } from '@/backdrops/useBehind';
import { Shaking } from '@/play/Shaking';
import { SeeThroughCards } from '@/theme/ThemeScope';

/** What changes all of Today's notes, with everything around them. */
export const AroundNotes = ({ children }: { children: ReactNode }) => (
  <>
    <SeeThroughCards behind={useBehind()}>
      <Shaking>{children}</Shaking>
    </SeeThroughCards>
    <TodayEdge />
  </>
);
