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
import { noteName } from '@/model/notes/noteName';
import { own } from '@/model/own';
import { movedTitle } from '@/model/pages/moveNoteToPage';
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
  /** Must stay the same object while the notes stand there: a new one re-renders every note. */
  place: NotePlace;
  /** Below which notes there is a button to add one. Default: each. */
  adds?: 'each' | 'last';
  canAdd: boolean;
  canMove?: boolean;
  focusBlockId?: string;
  onReveal: ColumnHandle['reveal'];
  onDragActiveChange: (active: boolean) => void;
};

// A context, not a prop: lifting a note hides the add buttons without re-rendering a card.
const CanAdd = createContext(true);

const itself = (id: string) => id;

/** As many notes as fill a phone's screen. */
const FIRST = 5;

/**
 * Renders the first notes at once and the others in a transition, which typing and taps interrupt:
 * ten notes take as long to render as everything around them.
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
    const id = ids[from];
    const target = ids[to];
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
  const name = useNotes(({ data }) => {
    const note = own(data.blocks, id);
    return note && (note.movedTo ? movedTitle(note, data.pages) : noteName(note));
  });
  return (
    <FocusFade style={ABOVE_CARDS}>
      <AddSection waveKey={id} below={name} shown={shown} onAdd={() => place.addBelow(id)} />
    </FocusFade>
  );
}

/** Above the cards, since the button can also be hit around its edges. */
const ABOVE_CARDS = { zIndex: 1 } as const;
