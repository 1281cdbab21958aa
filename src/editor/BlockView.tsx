import { useMemo } from 'react';
import { View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import type { Block } from '@/model/records';
import { SPACE } from '@/theme/typeStyles';
import { useUI } from '@/ui/useUI';
import { SegmentView } from './card/SegmentView';
import type { StartEdit } from './card/segmentViewProps';
import { TitleRow } from './card/TitleRow';
import { beginEdit } from './editing';
import { WritingSurface } from './WritingSurface';

type BlockViewProps = {
  block: Block;
  /** What a tap does instead of opening the note for typing. */
  onOpen?: () => void;
};

/** The card of a note: read until it is tapped, then the same card is where it is written. */
export function BlockView({ block, onOpen }: BlockViewProps) {
  const editing = useUI((ui) => ui.editing?.blockId === block.id);
  const { id, dayKey } = block;

  const startEdit = useMemo<StartEdit>(
    () => (focusKey, offset) => {
      if (onOpen) return onOpen();
      beginEdit(id, dayKey, focusKey);
      const ui = useUI.getState();
      if (focusKey && offset !== undefined && ui.editing?.blockId === id) {
        ui.requestFocus(focusKey, { start: offset, end: offset }, true);
      }
    },
    [id, dayKey, onOpen],
  );

  const Surface = editing ? WritingSurface : View;
  const a11y = NO_ACTIONS;
  return (
    <Surface>
      <TitleRow
        block={block}
        editing={editing}
        onPress={() => startEdit(focusKeys.title(id))}
        a11y={a11y}
      />
      <View style={{ gap: SPACE.segmentGap }}>
        {block.segments.map((seg) => (
          <SegmentView
            key={seg.id}
            block={block}
            seg={seg}
            editing={editing}
            startEdit={startEdit}
            a11y={a11y}
          />
        ))}
      </View>
    </Surface>
  );
}

const NO_ACTIONS = {};
