import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { backspaceEmptyItem, changeRow } from '@/editor/edits/rowEdits';
import { mirrored } from '@/editor/rows/mirrored';
import { RowField } from '@/editor/rows/RowField';
import { rowLayout } from '@/editor/rows/rowLayout';
import type { RowPlace } from '@/editor/rows/rowWords';
import { TimeField } from '@/editor/rows/TimeField';
import { useTheme } from '@/theme/useTheme';
import { Rail, ROW_PADDING } from './Rail';
import { TIMELINE_WORDS, type TimelineRowProps } from './timelineProps';

type WrittenTimelineRowProps = RowPlace & TimelineRowProps & { handle: ReactNode };

export function WrittenTimelineRow(props: WrittenTimelineRowProps) {
  const { blockId, segId, index, row, hint, column, isFirst, isLast, handle } = props;
  const { content, colors } = useTheme();
  return (
    <View role="listitem" style={mirrored(styles.row, row)}>
      <Rail row={row} isFirst={isFirst} isLast={isLast} />
      <View style={[mirrored(rowLayout.beside, row), styles.padded]}>
        <TimeField
          blockId={blockId}
          segId={segId}
          row={row}
          time={row.shown}
          placeholder={hint}
          accessibilityLabel={`Time for row ${index + 1}`}
          style={[
            content.body,
            // In bold, the hint would pass for a time that the user gave.
            row.shown !== '' && content.bodyBold,
            mirrored(column, row),
            { color: colors.accentText },
          ]}
          onChange={(label) => changeRow(blockId, segId, row.id, { label })}
          onBackspaceEmpty={() => backspaceEmptyItem(blockId, segId, row.id)}
        />
        <RowField
          blockId={blockId}
          segId={segId}
          index={index}
          row={row}
          words={TIMELINE_WORDS}
          moves="row"
        />
      </View>
      {handle && <View style={styles.padded}>{handle}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  padded: { paddingVertical: ROW_PADDING },
});
