import { useCallback, useMemo, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { AddSection } from '@/editor/column/AddSection';
import { DraftField } from '@/editor/column/DraftField';
import { FocusFade } from '@/editor/column/FocusFade';
import { NoteList } from '@/editor/column/NoteList';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { ownNoteIds } from '@/model/notes/ownNotes';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { LongColumn } from '@/ui/scroll/LongColumn';
import { addNoteAt } from './addNote';
import type { DayLists } from './dayLists';
import { dayPlace } from './dayPlace';
import { useSettled } from './useSettled';

type DayViewProps = {
  dayKey: DayKey;
  lists: DayLists;
  writable: boolean;
  /** A note to scroll to. */
  focusBlockId?: string;
};

/** One day: its heading, its notes in their order, and a way to add one anywhere among them. */
export function DayView({ dayKey, lists, writable, focusBlockId }: DayViewProps) {
  const column = useRef<ColumnHandle>(null);
  const reveal = useCallback<ColumnHandle['reveal']>(
    (...places) => column.current?.reveal(...places),
    [],
  );
  const [dragging, setDragging] = useState(false);
  const { Heading, NoNotes, BelowNotes } = lists;
  const { gathers, AboveNotes } = useSettled(lists);
  const place = useMemo(() => dayPlace(dayKey, gathers), [dayKey, gathers]);
  const ids = useNotes(useShallow(({ data }) => ownNoteIds(data, dayKey, gathers)));

  const isEmpty = ids.length === 0;
  const isLeftEmpty = useUI((ui) => isEmpty && ui.editing === null);

  return (
    <WritingColumn ref={column} still={dragging}>
      <FocusFade>
        <Heading dayKey={dayKey} isEmpty={isLeftEmpty} />
      </FocusFade>
      <LongColumn style={{ paddingTop: SPACE.headerToFirstBlock }}>
        <AboveNotes dayKey={dayKey} />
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
        {isLeftEmpty && <NoNotes dayKey={dayKey} />}
        <FocusFade>
          <BelowNotes dayKey={dayKey} dragging={dragging} />
        </FocusFade>
      </LongColumn>
    </WritingColumn>
  );
}
