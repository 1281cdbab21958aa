import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import type { ListItem, ListSegment } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { useUI } from '@/ui/useUI';
import { Field } from '../field/Field';
import { InlineText } from '../InlineText';
import { backspaceEmptyItem, changeItem, returnInItem, toggleItem } from '../operations';
import { Marker } from './Marker';
import type { CardAccess, SegmentViewProps, StartEdit } from './segmentViewProps';
import { TapToWrite } from './TapToWrite';
import { useTapCaret } from './useTapCaret';

/** A checklist, a bulleted or a numbered list. */
export function ListView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<ListSegment>) {
  return (
    <View>
      {seg.items.map((item, index) => {
        const row = { blockId: block.id, segId: seg.id, kind: seg.type, item, index };
        return editing ? (
          <WrittenItem key={item.id} {...row} />
        ) : (
          <ReadItem key={item.id} {...row} startEdit={startEdit} a11y={a11y} />
        );
      })}
    </View>
  );
}

// The rows know nothing of the note but its ids, so that typing in one draws no other.
type RowProps = {
  blockId: string;
  segId: string;
  kind: ListSegment['type'];
  item: ListItem;
  index: number;
};

const WrittenItem = memo(function WrittenItem({ blockId, segId, kind, item, index }: RowProps) {
  const { content, colors } = useTheme();
  const focusKey = focusKeys.item(item.id);
  const focused = useUI((ui) => ui.focusedKey === focusKey);
  const name = kind === 'checklist' ? 'Checklist item' : 'List item';
  return (
    <View style={styles.row}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        focused={focused}
        onToggle={() => toggleItem(blockId, segId, item.id)}
      />
      <Field
        rich
        returnSubmits
        focusKey={focusKey}
        value={item.text}
        placeholder={placeholderOf(index)}
        accessibilityLabel={`${name} ${index + 1}`}
        autoCapitalize="sentences"
        style={[content.body, styles.text, item.done && { color: colors.doneText }]}
        onChangeText={(text) => changeItem(blockId, segId, item.id, text.replaceAll('\n', ' '))}
        onReturn={() => returnInItem(blockId, segId, item.id)}
        onBackspaceEmpty={() => backspaceEmptyItem(blockId, segId, item.id)}
      />
    </View>
  );
});

type ReadItemProps = RowProps & { startEdit: StartEdit; a11y: CardAccess };

const ReadItem = memo(function ReadItem({ startEdit, a11y, ...row }: ReadItemProps) {
  const { blockId, segId, kind, item, index } = row;
  const { content, colors } = useTheme();
  const { onTextLayout, caretAt } = useTapCaret(item.text);
  const color = item.done ? colors.doneText : item.text ? colors.text : colors.endLine;
  return (
    <View style={styles.row}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        onToggle={() => toggleItem(blockId, segId, item.id)}
      />
      <TapToWrite
        a11y={a11y}
        style={styles.text}
        onTap={(tap) => startEdit(focusKeys.item(item.id), caretAt(tap))}
      >
        <InlineText
          text={item.text || placeholderOf(index)}
          style={[content.body, { color }]}
          onTextLayout={onTextLayout}
        />
      </TapToWrite>
    </View>
  );
});

const placeholderOf = (index: number) => (index === 0 ? 'List item' : 'Next thing');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 3 },
  text: { flex: 1 },
});
