import { useCallback } from 'react';
import { View } from 'react-native';
import type { ListItem, ListSegment } from '@/model/records';
import { DragList } from '../drag/DragList';
import type { DragGesture } from '../drag/types';
import { moveItem } from '../operations';
import { ReadItem } from './ReadItem';
import type { SegmentViewProps } from './segmentViewProps';
import { WrittenItem } from './WrittenItem';

/** A checklist, a bulleted or a numbered list. */
export function ListView({ editing, ...view }: SegmentViewProps<ListSegment>) {
  return editing ? <WrittenList {...view} /> : <ReadList {...view} />;
}

type ListProps = Omit<SegmentViewProps<ListSegment>, 'editing'>;

function ReadList({ block, seg, startEdit, a11y }: ListProps) {
  return (
    <View>
      {seg.items.map((item, index) => (
        <ReadItem
          key={item.id}
          blockId={block.id}
          segId={seg.id}
          kind={seg.type}
          item={item}
          index={index}
          startEdit={startEdit}
          a11y={a11y}
        />
      ))}
    </View>
  );
}

const keyOf = (item: ListItem) => item.id;

function WrittenList({ block, seg }: ListProps) {
  const blockId = block.id;
  const { id: segId, type: kind } = seg;
  const canMove = seg.items.length > 1;
  const renderItem = useCallback(
    (item: ListItem, index: number, drag: DragGesture) => (
      <WrittenItem {...{ blockId, segId, kind, item, index }} drag={canMove ? drag : null} />
    ),
    [blockId, segId, kind, canMove],
  );
  return (
    <View>
      <DragList
        mode="handle"
        data={seg.items}
        keyOf={keyOf}
        renderItem={renderItem}
        onReorder={(from, to) => moveItem(blockId, segId, from, to)}
      />
    </View>
  );
}
