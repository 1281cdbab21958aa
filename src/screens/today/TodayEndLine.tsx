import { useShallow } from 'zustand/react/shallow';
import { EndLine } from '@/brand/EndLine';
import { writtenItems } from '@/model/notes/noteOperations';
import { isSingleEmptyNote, ownNoteIds } from '@/model/notes/ownNotes';
import { own } from '@/model/own';
import type { DayKey, NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useMinute } from '@/ui/time/useMinute';
import { type DaySoFar, endLine } from '@/voice/endLine';
import { useVoice } from '@/voice/say';
import type { BelowNotesProps } from '../days/dayLists';

/** A last word below the notes, once there is more than a note just begun. */
export function TodayEndLine({ dayKey, dragging }: BelowNotesProps) {
  const day = useNotes(useShallow(({ data }) => daySoFar(data, dayKey)));
  const voice = useVoice();
  const hour = useMinute(day !== null).getHours();
  return day && <EndLine text={endLine(day, hour, voice)} shown={!dragging} />;
}

function daySoFar(data: NoteData, dayKey: DayKey): DaySoFar | null {
  const ids = ownNoteIds(data, dayKey, true);
  if (ids.length === 0 || isSingleEmptyNote(data, ids)) return null;
  const items = ids.flatMap((id) => {
    const block = own(data.blocks, id);
    return block ? writtenItems(block) : [];
  });
  const done = items.filter((item) => item.done).length;
  return { dayKey, notes: ids.length, open: items.length - done, done };
}
