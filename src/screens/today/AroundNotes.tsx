import type { ReactNode } from 'react';
import { TodayEdge } from '@/backdrops/TodayBackdrop';
import { useBehind } from '@/backdrops/useBehind';
import { Shaking } from '@/play/Shaking';
import { SeeThroughCards } from '@/theme/ThemeScope';

type AroundNotesProps = {
  /** The fade at the top, under which notes scroll away. */
  edge?: ReactNode;
  children: ReactNode;
};

/** Effects that change the look of all of Today's notes, such as shaking. */
export const AroundNotes = ({ edge = <TodayEdge />, children }: AroundNotesProps) => (
  <>
    <SeeThroughCards behind={useBehind()}>
      <Shaking>{children}</Shaking>
    </SeeThroughCards>
    {edge}
  </>
);
