import { memo } from 'react';
import { BlockView } from '@/editor/BlockView';
import { own } from '@/model/own';
import { useNotes } from '@/model/store/useNotes';

/** A note of the day. It follows its own record, so that typing in one note redraws no other. */
export const BlockRow = memo(function BlockRow({ id }: { id: string }) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  return block ? <BlockView block={block} /> : null;
});
