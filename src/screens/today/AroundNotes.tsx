import type { ReactNode } from 'react';
import { TodayEdge } from '@/backdrops/TodayBackdrop';
import { useBehind } from '@/backdrops/useBehind';
import { Shaking } from '@/play/Shaking';
import { SeeThroughCards } from '@/theme/ThemeScope';

type AroundNotesProps = {
  /** Into what notes fade that scroll away at the top. */
  edge?: ReactNode;
  children: ReactNode;
};

/** What changes all of Today's notes, with everything around them. */
export const AroundNotes = ({ edge = <TodayEdge />, children }: AroundNotesProps) => (
  <>
    <SeeThroughCards behind={useBehind()}>
      <Shaking>{children}</Shaking>
    </SeeThroughCards>
    {edge}
  </>
);
