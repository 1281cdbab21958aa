import {
  createContext,
  startTransition,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { View } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { DragList } from '../drag/DragList';
import { SelectableText } from '../reading/InlineText';
import { AddSection } from './AddSection';
import { FlashWrap } from './FlashWrap';
import { FocusFade } from './FocusFade';
import { NoteRow } from './NoteRow';
import type { NotePlace } from './notePlace';
import type { ColumnHandle } from './WritingColumn';

type NoteListProps = {
  ids: readonly string[];
  /** The same object for as long as the notes stand there: a new one draws every note again. */
  place: NotePlace;
  /** Below which notes there is a place to add one. */
  adds?: 'each' | 'last';
  canAdd: boolean;
  canMove?: boolean;
  focusBlockId?: string;
  onReveal: ColumnHandle['reveal'];
  onDragActiveChange: (active: boolean) => void;
};

// A context and no property: when a note is lifted, the places to add one go, and no card is drawn again.
const CanAdd = createContext(true);

const itself = (id: string) => id;

/** As many notes as fill a phone's screen. */
const FIRST = 5;

/**
 * The first notes, and a moment later all: ten take as long to draw as everything around them. Whatever
 * is typed or tapped until then comes before the others.
 */
function useFirstThenAll(ids: readonly string[], allAtOnce: boolean): readonly string[] {
  const [all, showAll] = useState(allAtOnce || ids.length <= FIRST);
  useEffect(() => startTransition(() => showAll(true)), []);
  return useMemo(() => (all ? ids : ids.slice(0, FIRST)), [all, ids]);
}

/** The notes of a day or a page under each other. Holding one lifts it. */
export function NoteList(props: NoteListProps) {
  const { place, adds = 'each', canAdd, canMove = true } = props;
  const { focusBlockId, onReveal, onDragActiveChange } = props;
  const ids = useFirstThenAll(props.ids, focusBlockId !== undefined);
  const onlyBelow = adds === 'last' ? ids.at(-1) : undefined;
  const writing = useUI((ui) => ui.editing !== null);
  const crumples = useNotes((notes) => notes.settings.funExtras);

  const renderRow = useCallback(
    (id: string) => (
      <>
        <FlashWrap blockId={id} active={id === focusBlockId} onReveal={onReveal}>
          <FocusFade blockId={id}>
            <NoteRow id={id} place={place} />
          </FocusFade>
        </FlashWrap>
        {onlyBelow === undefined || id === onlyBelow ? (
          <AddBelow id={id} place={place} />
        ) : (
          <View style={{ height: SPACE.blockGap }} />
        )}
      </>
    ),
    [place, onlyBelow, focusBlockId, onReveal],
  );

  const reorder = (from: number, to: number) => {
    const [id, target] = [ids[from], ids[to]];
    if (id !== undefined && target !== undefined) place.moveOnto(id, target);
  };

  return (
    <CanAdd value={canAdd}>
      <SelectableText value={!canMove}>
        <DragList
          data={ids}
          keyOf={itself}
          renderItem={renderRow}
          onReorder={reorder}
          onDragActiveChange={onDragActiveChange}
          enabled={canMove && !writing}
          still={writing}
          crumple={crumples}
          animateRows
          stackRows
        />
      </SelectableText>
    </CanAdd>
  );
}

function AddBelow({ id, place }: { id: string; place: NotePlace }) {
  const shown = useContext(CanAdd);
  return (
    <FocusFade style={ABOVE_CARDS}>
      <AddSection waveKey={id} shown={shown} onAdd={() => place.addBelow(id)} />
    </FocusFade>
  );
}

/** The button can be hit beyond its edges, where a note begins. */
const ABOVE_CARDS = { zIndex: 1 } as const;
