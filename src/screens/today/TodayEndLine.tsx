import { EndLine } from '@/brand/EndLine';
import { isSingleEmptyNote, ownNoteIds } from '@/model/notes/ownNotes';
import { useNotes } from '@/state/useNotes';
import { useMinute } from '@/ui/time/useMinute';
import { useVoice } from '@/voice/say';
import { footerLine } from '@/voice/voice';
import type { BelowNotesProps } from './BelowNotes';

/** A last word below the notes, once there is more than a note just begun. */
export function TodayEndLine({ dayKey, dragging }: BelowNotesProps) {
  const hasNotes = useNotes(({ data }) => {
    const ids = ownNoteIds(data, dayKey, true);
    return ids.length > 0 && !isSingleEmptyNote(data, ids);
  });
  const voice = useVoice();
  const hour = useMinute(hasNotes).getHours();
  return hasNotes && <EndLine text={footerLine(voice, hour)} shown={!dragging} />;
}
