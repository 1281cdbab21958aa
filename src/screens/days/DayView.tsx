import { useCallback, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { AddSection } from '@/editor/column/AddSection';
import { DraftField } from '@/editor/column/DraftField';
import { EndLine } from '@/editor/column/EndLine';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { topOfTodayIds } from '@/model/notes/noteLists';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { LongColumn } from '@/ui/LongColumn';
import { useMinute } from '@/ui/time/useMinute';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useVoice } from '@/voice/say';
import { footerLine, partOfDay } from '@/voice/voice';
import { addNoteAt } from './addNote';
import { DayNotes } from './DayCards';
import { DayHeading } from './DayHeading';
import { emptyTodayCopy, otherDayCopy } from './dayCopy';
import { EmptyDay } from './EmptyDay';
import { isSingleEmptyNote, ownNoteIds } from './ownNotes';
import { PinnedRow } from './PinnedRow';

type DayViewProps = {
  dayKey: DayKey;
  /** Dresses the day as Today, with everything that gathers there. */
  isToday: boolean;
  writable: boolean;
  /** A note to bring into sight. */
  focusBlockId?: string;
  /** The day has just begun while the user looked on. */
  freshPage?: boolean;
};

const NO_NOTES: readonly string[] = [];

/** One day: its heading, its notes in their order, and a way to add one anywhere among them. */
export function DayView({
  dayKey,
  isToday,
  writable,
  focusBlockId,
  freshPage = false,
}: DayViewProps) {
  const column = useRef<ColumnHandle>(null);
  const reveal = useCallback<ColumnHandle['reveal']>((view) => column.current?.reveal(view), []);
  const [dragging, setDragging] = useState(false);
  const writing = useUI((ui) => ui.editing !== null);
  const gathers = useSettled(isToday, writing);
  const topIds = useNotes(({ data }) => (gathers ? topOfTodayIds(data) : NO_NOTES));
  const ids = useNotes(useShallow(({ data }) => ownNoteIds(data, dayKey, gathers)));
  const justBegun = useNotes(({ data }) => isSingleEmptyNote(data, ids));
  const hour = useMinute(isToday).getHours();
  const voice = useVoice();
  const otherDay = otherDayCopy(dayKey, useTodayKey());

  const isEmpty = ids.length === 0;
  const greeting = isToday && isEmpty && !writing ? voice.greetings[partOfDay(hour)] : undefined;
  const empty = isToday ? emptyTodayCopy(dayKey, voice, freshPage) : otherDay.empty;

  return (
    <WritingColumn ref={column} still={dragging}>
      <DayHeading dayKey={dayKey} isToday={isToday} greeting={greeting} />
      <LongColumn style={{ paddingTop: SPACE.headerToFirstBlock }}>
        {topIds.map((id) => (
          <PinnedRow key={id} id={id} />
        ))}
        {isEmpty && writable && <DraftField dayKey={dayKey} />}
        <DayNotes
          dayKey={dayKey}
          ids={ids}
          isToday={gathers}
          canAdd={writable && !dragging}
          focusBlockId={focusBlockId}
          onReveal={reveal}
          onDragActiveChange={setDragging}
        />
        {isEmpty && writable && <AddSection waveKey={dayKey} onAdd={() => addNoteAt(dayKey, 0)} />}
        {isEmpty && !writing && (freshPage || topIds.length === 0) && <EmptyDay {...empty} />}
        {!isEmpty && !justBegun && (
          <EndLine text={isToday ? footerLine(voice, hour) : otherDay.endLine} shown={!dragging} />
        )}
      </LongColumn>
    </WritingColumn>
  );
}

/**
 * The value as it was when writing began. Whether pinned notes stand above the others changes at
 * midnight, and the open note would be moved away from under the fingers.
 */
function useSettled<T>(value: T, writing: boolean): T {
  const [settled, settle] = useState(value);
  if (settled !== value && !writing) settle(value);
  return writing ? settled : value;
}
