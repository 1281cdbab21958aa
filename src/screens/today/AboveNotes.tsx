import { FocusFade } from '@/editor/column/FocusFade';
import type { DayKey } from '@/model/records';
import { DatedPages } from '../days/DatedPages';
import { BlockTourCard } from './BlockTourCard';
import { Countdowns } from './Countdowns';
import { Invited } from './Invited';
import { PinnedNotes } from './PinnedNotes';
import { RecapCard } from './RecapCard';
import { WindDownCard } from './WindDownCard';

/** What stands between Today's heading and its notes, from the top down. */
export const AboveNotes = ({ dayKey }: { dayKey: DayKey }) => (
  <>
    <FocusFade>
      <BlockTourCard />
      <Invited />
    </FocusFade>
    <PinnedNotes today={dayKey} />
    <FocusFade>
      <WindDownCard today={dayKey} />
      <RecapCard today={dayKey} />
      <Countdowns today={dayKey} />
    </FocusFade>
    <DatedPages isToday dayKey={dayKey} />
  </>
);
