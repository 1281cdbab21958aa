import { type ReactNode, useCallback } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { ListItem, ListSegment } from '@/model/records';
import { WrittenRows } from '../rows/WrittenRows';
import { ReadItem } from './ReadItem';
import type { SegmentViewProps } from './segmentViewProps';
import { WrittenItem } from './WrittenItem';

/** A checklist, a bulleted or a numbered list. */
export function ListView({ editing, ...view }: SegmentViewProps<ListSegment>) {
  return editing ? <WrittenList {...view} /> : <ReadList {...view} />;
}

type ListProps = Omit<SegmentViewProps<ListSegment>, 'editing'>;

function ReadList({ block, seg, startEdit, a11y }: ListProps) {
  const { fontScale } = useWindowDimensions();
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
          fontScale={fontScale}
          startEdit={startEdit}
          a11y={a11y}
        />
      ))}
    </View>
  );
}

function WrittenList({ block, seg }: ListProps) {
  const blockId = block.id;
  const { id: segId, type: kind, items } = seg;
  const { fontScale } = useWindowDimensions();
  const renderRow = useCallback(
    (item: ListItem, index: number, handle: ReactNode) => (
      <WrittenItem {...{ blockId, segId, kind, item, index, fontScale, handle }} />
    ),
    [blockId, segId, kind, fontScale],
  );
  return <WrittenRows blockId={blockId} segId={segId} rows={items} renderRow={renderRow} />;
}
