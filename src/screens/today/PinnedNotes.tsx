import { memo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { BlockView } from '@/editor/card/BlockView';
import { FocusFade } from '@/editor/column/FocusFade';
import { topOfTodayIds } from '@/model/notes/noteLists';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { SPACE } from '@/theme/typeStyles';

/** The notes from any day that stand above today's own. */
export function PinnedNotes({ today }: { today: DayKey }) {
  const ids = useNotes(useShallow(({ data }) => topOfTodayIds(data, today)));
  return ids.map((id) => <PinnedNote key={id} id={id} />);
}

const PinnedNote = memo(function PinnedNote({ id }: { id: string }) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  if (!block) return null;
  return (
    <FocusFade blockId={id} style={{ paddingBottom: SPACE.blockGap }}>
      <BlockView block={block} />
    </FocusFade>
  );
});
