import { View } from 'react-native';
import { HeadingLine } from '@/editor/reading/HeadingLine';
import type { StartEdit } from '@/editor/reading/segmentViewProps';
import { WritableText } from '@/editor/reading/WritableText';
import { focusKeys } from '@/model/notes/focusKeys';
import { useTheme } from '@/theme/useTheme';
import { type ColumnProps, columnStyles } from './columnStyles';

export function ReadColumn({ seg, side, startEdit }: ColumnProps & { startEdit: StartEdit }) {
  const styles = columnStyles(useTheme());
  const { title, items } = seg[side];
  return (
    <View style={styles.column}>
      <HeadingLine
        text={title}
        level={3}
        focusKey={focusKeys.columnTitle(seg.id, side)}
        style={styles[side]}
        startEdit={startEdit}
      />
      {items.map(
        ({ id, text }) =>
          text.trim() && (
            <WritableText
              key={id}
              text={text}
              focusKey={focusKeys.columnItem(seg.id, id)}
              startEdit={startEdit}
            />
          ),
      )}
    </View>
  );
}
