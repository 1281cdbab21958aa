import { useCallback, useMemo, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { EmptyState } from '@/brand/EmptyState';
import { EndLine } from '@/brand/EndLine';
import { AddSection } from '@/editor/column/AddSection';
import { DraftField } from '@/editor/column/DraftField';
import { FocusFade } from '@/editor/column/FocusFade';
import { NoteList } from '@/editor/column/NoteList';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { topOfTodayIds } from '@/model/notes/noteLists';
import { ownNoteIds } from '@/model/notes/ownNotes';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { LongColumn } from '@/ui/LongColumn';
import { useMinute } from '@/ui/time/useMinute';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useVoice } from '@/voice/say';
import { partOfDay } from '@/voice/voice';
import { AboveNotes } from '../today/AboveNotes';
import { BelowNotes } from '../today/BelowNotes';
import { EmptyToday } from '../today/EmptyToday';
import { addNoteAt } from './addNote';
import { DatedPages } from './DatedPages';
import { DayHeading } from './DayHeading';
import { otherDayCopy } from './dayCopy';
import { dayPlace } from './dayPlace';
import { useSettled } from './useSettled';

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

/** One day: its heading, its notes in their order, and a way to add one anywhere among them. */
export function DayView({
  dayKey,
  isToday,
  writable,
  focusBlockId,
  freshPage = false,
}: DayViewProps) {
  const column = useRef<ColumnHandle>(null);
  const reveal = useCallback<ColumnHandle['reveal']>(
    (...places) => column.current?.reveal(...places),
    [],
  );
  const [dragging, setDragging] = useState(false);
  const gathers = useSettled(isToday);
  const place = useMemo(() => dayPlace(dayKey, gathers), [dayKey, gathers]);
  const ids = useNotes(useShallow(({ data }) => ownNoteIds(data, dayKey, gathers)));
  const hasPinned = useNotes(({ data }) => gathers && topOfTodayIds(data).length > 0);
  const hour = useMinute(isToday).getHours();
  const voice = useVoice();
  const today = useTodayKey();
  const otherDay = isToday ? null : otherDayCopy(dayKey, today);

  const isEmpty = ids.length === 0;
  const isLeftEmpty = useUI((ui) => isEmpty && ui.editing === null);
  const greeting = isToday && isLeftEmpty ? voice.greetings[partOfDay(hour)] : undefined;
  const saysEmpty = isLeftEmpty && (freshPage || !hasPinned);

  return (
    <WritingColumn ref={column} still={dragging}>
      <FocusFade>
        <DayHeading dayKey={dayKey} isToday={isToday} greeting={greeting} />
      </FocusFade>
      <LongColumn style={{ paddingTop: SPACE.headerToFirstBlock }}>
        {gathers ? <AboveNotes dayKey={dayKey} /> : <DatedPages dayKey={dayKey} isToday={false} />}
        {isEmpty && writable && (
          <FocusFade>
            <DraftField dayKey={dayKey} />
          </FocusFade>
        )}
        <NoteList
          ids={ids}
          place={place}
          canAdd={writable && !dragging}
          focusBlockId={focusBlockId}
          onReveal={reveal}
          onDragActiveChange={setDragging}
        />
        {isEmpty && writable && (
          <FocusFade>
            <AddSection waveKey={dayKey} onAdd={() => addNoteAt(dayKey, 0)} />
          </FocusFade>
        )}
        {saysEmpty &&
          (otherDay ? (
            <EmptyState kind="day" {...otherDay.empty} />
          ) : (
            <EmptyToday dayKey={dayKey} freshPage={freshPage} />
          ))}
        <FocusFade>
          {isToday && <BelowNotes dayKey={dayKey} dragging={dragging} />}
          {otherDay && !isEmpty && <EndLine text={otherDay.endLine} shown={!dragging} />}
        </FocusFade>
      </LongColumn>
    </WritingColumn>
  );
}
