import { canSwipe } from '@/editor/drag/canSwipe';
import { ownNoteIds } from '@/model/notes/ownNotes';
import { useNotes } from '@/state/useNotes';
import { useWriting } from '@/state/useWriting';
import { todayTip, withTipSeen } from '@/voice/tips';
import type { BelowNotesProps } from '../days/dayLists';
import { TipCaption } from '../TipCaption';

/** Shows new users one tip at a time. */
export function TodayTip({ dayKey, dragging }: BelowNotesProps) {
  const writing = useWriting();
  const tip = useNotes(({ settings, data }) => {
    // With a mouse there is no swiping, so its tip counts as seen.
    const tipsSeen = canSwipe() ? settings.tipsSeen : withTipSeen(settings.tipsSeen, 'swipe');
    return todayTip({ ...settings, tipsSeen }, ownNoteIds(data, dayKey, true).length, writing);
  });
  return tip && <TipCaption key={tip} tip={tip} style={[BELOW, dragging && HIDDEN]} />;
}

const BELOW = { marginTop: 20 } as const;
const HIDDEN = { opacity: 0 } as const;
