import { View } from 'react-native';
import { changeSegment } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import { RowField } from '@/editor/rows/RowField';
import { inOneLine, type RowWords } from '@/editor/rows/rowWords';
import { COLUMN_TITLES } from '@/model/kinds';
import { focusKeys } from '@/model/notes/focusKeys';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { type ColumnProps, columnStyles } from './columnStyles';

const NAMES = {
  left: { side: 'Left', hint: COLUMN_TITLES.left },
  right: { side: 'Right', hint: COLUMN_TITLES.right },
};

/** Return goes from the title to the items, which are written as those of any list. */
export function WrittenColumn({ blockId, seg, side }: ColumnProps & { blockId: string }) {
  const styles = columnStyles(useTheme());
  const { title, items } = seg[side];
  const first = items[0];
  const names = NAMES[side];
  const words: RowWords = {
    name: `${title || names.side} item`,
    first: 'Something',
    next: 'And',
  };
  return (
    <View style={styles.column}>
      <Field
        returnSubmits
        focusKey={focusKeys.columnTitle(seg.id, side)}
        value={title}
        placeholder={names.hint}
        accessibilityLabel={`${names.side} column title`}
        style={styles[side]}
        onChangeText={(typed) => {
          const changed = { title: inOneLine(typed) };
          changeSegment(
            blockId,
            seg,
            (columns) => ({ ...columns, [side]: { ...columns[side], ...changed } }),
            'typed',
          );
        }}
        onReturn={() =>
          first && useUI.getState().requestFocus(focusKeys.columnItem(seg.id, first.id))
        }
      />
      {items.map((item, index) => (
        <View key={item.id} style={styles.item}>
          <RowField
            blockId={blockId}
            index={index}
            words={words}
            segId={seg.id}
            row={item}
            focusKey={focusKeys.columnItem(seg.id, item.id)}
          />
        </View>
      ))}
    </View>
  );
}
