import { type ComponentRef, createContext, useCallback, useContext } from 'react';
import type { View } from 'react-native';
import { AddSection } from '@/editor/column/AddSection';
import { FlashWrap } from '@/editor/column/FlashWrap';
import { DragList } from '@/editor/drag/DragList';
import type { DragGesture } from '@/editor/drag/types';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { addNoteBelow } from './addNote';
import { BlockRow } from './BlockRow';
import { moveOnto } from './moveNote';

type DayNotesProps = {
  dayKey: DayKey;
  ids: readonly string[];
  isToday: boolean;
  /** There is a place below each note to add one. */
  canAdd: boolean;
  focusBlockId?: string;
  onReveal: (view: ComponentRef<typeof View>) => void;
  onDragActiveChange: (active: boolean) => void;
};

// A context and no property: when a note is lifted, the places to add one go, and no card is drawn again.
const CanAdd = createContext(true);

const itself = (id: string) => id;

/** The day's own notes. Holding one lifts it. */
export function DayNotes(props: DayNotesProps) {
  const { dayKey, ids, isToday, canAdd, focusBlockId, onReveal, onDragActiveChange } = props;
  const writing = useUI((ui) => ui.editing !== null);
  const crumples = useNotes((notes) => notes.settings.funExtras);

  const renderRow = useCallback(
    (id: string, _index: number, drag: DragGesture) => (
      <>
        <FlashWrap active={id === focusBlockId} onReveal={onReveal}>
          <BlockRow id={id} dayKey={dayKey} isToday={isToday} drag={drag} />
        </FlashWrap>
        <AddBelow id={id} dayKey={dayKey} />
      </>
    ),
    [dayKey, isToday, focusBlockId, onReveal],
  );

  return (
    <CanAdd value={canAdd}>
      <DragList
        data={ids}
        keyOf={itself}
        renderItem={renderRow}
        onReorder={(from, to) => moveOnto(dayKey, ids[from], ids[to])}
        onDragActiveChange={onDragActiveChange}
        enabled={!writing}
        still={writing}
        crumple={crumples}
        animateRows
        stackRows
      />
    </CanAdd>
  );
}

function AddBelow({ id, dayKey }: { id: string; dayKey: DayKey }) {
  const shown = useContext(CanAdd);
  return <AddSection waveKey={id} shown={shown} onAdd={() => addNoteBelow(dayKey, id)} />;
}
