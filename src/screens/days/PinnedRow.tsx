import { memo } from 'react';
import { View } from 'react-native';
import { BlockView } from '@/editor/card/BlockView';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { SPACE } from '@/theme/typeStyles';

/** A note from any day that stands above today's own. */
export const PinnedRow = memo(function PinnedRow({ id }: { id: string }) {
  const block = useNotes((notes) => own(notes.data.blocks, id));
  if (!block) return null;
  return (
    <View style={{ paddingBottom: SPACE.blockGap }}>
      <BlockView block={block} />
    </View>
  );
});
