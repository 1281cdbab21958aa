import { ownNoteIds } from '@/model/notes/ownNotes';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { todayTip } from '@/voice/tips';
import { TipCaption } from '../TipCaption';
import type { BelowNotesProps } from './BelowNotes';

/** Teaches one thing at a time to somebody new. */
export function TodayTip({ dayKey, dragging }: BelowNotesProps) {
  const writing = useUI((ui) => ui.editing !== null);
  const tip = useNotes(({ settings, data }) =>
    todayTip(settings, ownNoteIds(data, dayKey, true).length, writing),
  );
  return tip && <TipCaption key={tip} tip={tip} style={[BELOW, dragging && HIDDEN]} />;
}

const BELOW = { marginTop: 20 } as const;
const HIDDEN = { opacity: 0 } as const;
