import { TodaysGame } from '@/game/TodaysGame';
import { CrazyExtras } from '@/play/playful';
import type { BelowNotesProps } from '../days/dayLists';
import { TodayEndLine } from './TodayEndLine';
import { TodayTip } from './TodayTip';

/** What follows the last note of Today, from the top down. */
export const BelowNotes = (props: BelowNotesProps) => (
  <>
    <TodayTip {...props} />
    <CrazyExtras {...props} />
    <TodaysGame {...props} />
    <TodayEndLine {...props} />
  </>
);
