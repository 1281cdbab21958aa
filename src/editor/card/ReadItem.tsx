import { memo } from 'react';
import { View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import { useTheme } from '@/theme/useTheme';
import { InlineText } from '../InlineText';
import { toggleItem } from '../operations';
import { emptyItemText, type ListRowProps, listRow } from './listRow';
import { Marker } from './Marker';
import type { SegmentViewProps } from './segmentViewProps';
import { TapToWrite } from './TapToWrite';
import { useTapCaret } from './useTapCaret';

type ReadItemProps = ListRowProps & Pick<SegmentViewProps, 'startEdit' | 'a11y'>;

/** A list item while the note is read. It can be ticked without opening the note. */
export const ReadItem = memo(function ReadItem({ startEdit, a11y, ...row }: ReadItemProps) {
  const { blockId, segId, kind, item, index } = row;
  const { content, colors } = useTheme();
  const { onTextLayout, caretAt } = useTapCaret(item.text);
  const color = item.done ? colors.doneText : item.text ? colors.text : colors.endLine;
  return (
    <View style={listRow.row}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        onToggle={() => toggleItem(blockId, segId, item.id)}
      />
      <TapToWrite
        a11y={a11y}
        style={listRow.text}
        onTap={(tap) => startEdit(focusKeys.item(item.id), caretAt(tap))}
      >
        <InlineText
          text={item.text || emptyItemText(index)}
          style={[content.body, { color }]}
          onTextLayout={onTextLayout}
        />
      </TapToWrite>
    </View>
  );
});
