import { BlockView } from '@/editor/BlockView';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';

type BlockRowProps = { id: string; dayKey: DayKey };

/** A note of the day. It follows its own record, so that typing in one note redraws no other. */
export function BlockRow({ id }: BlockRowProps) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  return block ? <BlockView block={block} /> : null;
}
