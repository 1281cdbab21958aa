import { useShallow } from 'zustand/react/shallow';
import { EndLine } from '@/brand/EndLine';
import { useNotes } from '@/state/useNotes';
import { useMinute } from '@/ui/time/useMinute';
import { endLine } from '@/voice/endLine';
import { useVoice } from '@/voice/say';
import type { BelowNotesProps } from '../days/dayLists';
import { daySoFar } from './daySoFar';

/** The closing line below the notes, once there is more than a note just begun. */
export function TodayEndLine({ dayKey, dragging }: BelowNotesProps) {
  const day = useNotes(useShallow(({ data }) => daySoFar(data, dayKey)));
  const voice = useVoice();
  const hour = useMinute(day !== null).getHours();
  return day && <EndLine text={endLine(day, hour, voice)} shown={!dragging} />;
}
