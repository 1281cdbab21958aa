import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { backspaceEmptyItem, changeRow } from '@/editor/edits/operations';
import { mirrored } from '@/editor/rows/mirrored';
import { RowField } from '@/editor/rows/RowField';
import { rowLayout } from '@/editor/rows/rowLayout';
import { TimeField } from '@/editor/rows/TimeField';
import { WrittenRows } from '@/editor/rows/WrittenRows';
import type { TimelineRow } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { Rail, ROW_PADDING } from './Rail';
import { TIMELINE_WORDS, type TimelineProps } from './timelineProps';

export function WrittenTimeline({ block, seg, times, noTime, column }: TimelineProps) {
  const { content, colors } = useTheme();
  const { id: blockId } = block;
  const { id: segId, items } = seg;
  const renderRow = (row: TimelineRow, index: number, handle: ReactNode) => (
    <View style={mirrored(styles.row, row.text)}>
      <Rail words={row.text} isFirst={index === 0} isLast={index === items.length - 1} />
      <View style={[mirrored(rowLayout.beside, row.text), styles.padded]}>
        <TimeField
          {...{ blockId, segId, row }}
          time={times[index] ?? ''}
          placeholder={noTime}
          accessibilityLabel={`Time for row ${index + 1}`}
          style={[
            content.body,
            content.bodyBold,
            mirrored(column, row.text),
            { color: colors.accentText },
          ]}
          onChange={(label) => changeRow(blockId, segId, row.id, { label })}
          onBackspaceEmpty={() => backspaceEmptyItem(blockId, segId, row.id)}
        />
        <RowField {...{ blockId, segId, index, row }} words={TIMELINE_WORDS} moves="row" />
      </View>
      {handle && <View style={styles.padded}>{handle}</View>}
    </View>
  );
  return <WrittenRows {...{ blockId, segId, renderRow }} rows={items} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  padded: { paddingVertical: ROW_PADDING },
});
