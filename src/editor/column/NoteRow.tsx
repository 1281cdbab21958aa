import { memo, useCallback } from 'react';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { BlockView } from '../card/BlockView';
import type { NotePlace } from './notePlace';

type NoteRowProps = { id: string; place: NotePlace };

/**
 * A note in its list. It follows its own record, so that typing in one note re-renders no other.
 */
export const NoteRow = memo(function NoteRow({ id, place }: NoteRowProps) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  const move = useCallback((step: -1 | 1) => place.moveBy(id, step), [place, id]);
  return block ? <BlockView block={block} onMove={move} /> : null;
});
