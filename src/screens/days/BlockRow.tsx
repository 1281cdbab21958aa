import { memo, useCallback } from 'react';
import { BlockView } from '@/editor/card/BlockView';
import type { DragGesture } from '@/editor/drag/types';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { moveBy } from './moveNote';

type BlockRowProps = { id: string; dayKey: DayKey; isToday: boolean; drag: DragGesture };

/** A note of the day. It follows its own record, so that typing in one note redraws no other. */
export const BlockRow = memo(function BlockRow({ id, dayKey, isToday, drag }: BlockRowProps) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  const move = useCallback(
    (step: -1 | 1) => moveBy(dayKey, id, step, isToday),
    [dayKey, id, isToday],
  );
  return block ? <BlockView block={block} drag={drag} onMove={move} /> : null;
});
