import { StyleSheet, View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import type { DividerSegment } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { RemoveButton } from './RemoveButton';

/** A line between two parts of a note. */
export function DividerView({ block, seg, editing }: SegmentViewProps<DividerSegment>) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <View
        role="separator"
        aria-label="Divider"
        style={[styles.line, { backgroundColor: colors.divider }]}
      />
      {editing && <RemoveButton blockId={block.id} segId={seg.id} label="divider" />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  line: { flex: 1, height: 1 },
});
