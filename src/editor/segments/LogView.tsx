import { memo, useCallback } from 'react';
import { type TextStyle, View } from 'react-native';
import { changeRow } from '@/editor/edits/rowEdits';
import { timeTyped } from '@/editor/edits/typedTimes';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { WritablePart } from '@/editor/reading/WritablePart';
import { mirrored } from '@/editor/rows/mirrored';
import { ReadRow } from '@/editor/rows/ReadRow';
import { RowField } from '@/editor/rows/RowField';
import { RowList } from '@/editor/rows/RowList';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import type { RowPlace, RowWords } from '@/editor/rows/rowWords';
import { TimeField } from '@/editor/rows/TimeField';
import { useLabelColumn } from '@/editor/rows/useLabelColumn';
import { type Timed, useTimedRows } from '@/editor/rows/useTimedRows';
import { focusKeys } from '@/model/notes/focusKeys';
import type { LogRow, LogSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { showLabel } from '@/model/time/showLabel';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/time/useClockPref';

const WORDS: RowWords = { name: 'Log entry', first: 'What happened', next: 'Next' };

/** What happened, and when. */
export function LogView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<LogSegment>) {
  const { content } = useTheme();
  const pref = useClockPref();
  const { id: blockId } = block;
  const { id: segId, items } = seg;
  const times = items.map(({ id, time }) => (timeTyped(id) ? time : showLabel(time, pref)));
  const { column, measure } = useLabelColumn(times, content.body);
  const renderWritten = useCallback(
    (row: Timed<LogRow>, index: number) => (
      <WrittenEntry blockId={blockId} segId={segId} index={index} row={row} column={column} />
    ),
    [blockId, segId, column],
  );
  const renderRead = useCallback(
    (row: Timed<LogRow>) => (
      <ReadEntry key={row.id} row={row} column={column} startEdit={startEdit} a11y={a11y} />
    ),
    [column, startEdit, a11y],
  );
  return (
    <>
      {measure}
      <RowList
        blockId={blockId}
        segId={segId}
        renderWritten={renderWritten}
        renderRead={renderRead}
        role="list"
        rows={useTimedRows(items, times)}
        isWritten={editing}
      />
    </>
  );
}

type EntryProps = { row: Timed<LogRow>; column: TextStyle };

type ReadEntryProps = EntryProps & Pick<SegmentViewProps, 'startEdit' | 'a11y'>;

const ReadEntry = memo(function ReadEntry({ row, column, ...tapped }: ReadEntryProps) {
  const { colors } = useTheme();
  return (
    <ReadRow
      rowId={row.id}
      label={`${row.shown}, ${visibleText(row.text)}`}
      {...tapped}
      style={mirrored(rowLayout.beside, row)}
    >
      <WritablePart
        text={row.shown}
        focusKey={focusKeys.label(row.id)}
        place={mirrored(column, row)}
        style={{ color: colors.secondary }}
        startEdit={tapped.startEdit}
      />
      <RowText row={row} empty="" startEdit={tapped.startEdit} />
    </ReadRow>
  );
});

function WrittenEntry({ row, column, ...place }: RowPlace & EntryProps) {
  const { blockId, segId } = place;
  const { content, colors } = useTheme();
  const focused = useUI(({ focusedKey }) =>
    [focusKeys.item(row.id), focusKeys.label(row.id)].includes(focusedKey ?? ''),
  );
  const number = place.index + 1;
  return (
    <View role="listitem" style={[mirrored(rowLayout.beside, row), { paddingVertical: 3 }]}>
      <TimeField
        blockId={blockId}
        segId={segId}
        row={row}
        time={row.shown}
        accessibilityLabel={`Time of entry ${number}`}
        style={[
          content.body,
          mirrored(column, row),
          { color: focused ? colors.accentText : colors.secondary },
        ]}
        onChange={(typed) => changeRow(blockId, segId, row.id, { time: typed })}
      />
      <RowField
        {...place}
        row={row}
        words={WORDS}
        accessibilityLabel={`${WORDS.name} ${number}, ${row.time}`}
      />
    </View>
  );
}
