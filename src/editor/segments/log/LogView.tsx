import { type TextStyle, View } from 'react-native';
import { changeRow } from '@/editor/edits/operations';
import { timeTyped } from '@/editor/edits/typedRows';
import { SoughtText } from '@/editor/reading/Sought';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { mirrored } from '@/editor/rows/mirrored';
import { ReadRow } from '@/editor/rows/ReadRow';
import { RowField } from '@/editor/rows/RowField';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import type { RowPlace, RowWords } from '@/editor/rows/rowWords';
import { TimeField } from '@/editor/rows/TimeField';
import { useLabelColumn } from '@/editor/rows/useLabelColumn';
import { focusKeys } from '@/model/notes/focusKeys';
import type { LogRow, LogSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { showLabel } from '@/model/time/clockLabel';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/time/useClockPref';

const WORDS: RowWords = { name: 'Log entry', first: 'What happened', next: 'Next' };

/** What happened, and when. */
export function LogView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<LogSegment>) {
  const { content, colors } = useTheme();
  const pref = useClockPref();
  const times = seg.items.map(({ id, time }) => (timeTyped(id) ? time : showLabel(time, pref)));
  const { column, measure } = useLabelColumn(times, content.body);
  return (
    <View role={editing ? undefined : 'list'}>
      {measure}
      {seg.items.map((row, index) => {
        const time = times[index] ?? '';
        if (editing) {
          const place = { blockId: block.id, segId: seg.id, index };
          return <WrittenEntry key={row.id} {...place} row={row} time={time} column={column} />;
        }
        const label = `${time}, ${visibleText(row.text)}`;
        return (
          <ReadRow
            key={row.id}
            rowId={row.id}
            {...{ label, startEdit, a11y }}
            style={mirrored(rowLayout.beside, row.text)}
          >
            <SoughtText
              text={time}
              style={[content.body, mirrored(column, row.text), { color: colors.secondary }]}
            />
            <RowText row={row} empty="" startEdit={startEdit} />
          </ReadRow>
        );
      })}
    </View>
  );
}

type WrittenEntryProps = RowPlace & { row: LogRow; time: string; column: TextStyle };

function WrittenEntry({ row, time, column, ...place }: WrittenEntryProps) {
  const { blockId, segId } = place;
  const { content, colors } = useTheme();
  const focused = useUI(({ focusedKey }) =>
    [focusKeys.item(row.id), focusKeys.label(row.id)].includes(focusedKey ?? ''),
  );
  const number = place.index + 1;
  return (
    <View style={[mirrored(rowLayout.beside, row.text), { paddingVertical: 3 }]}>
      <TimeField
        {...{ blockId, segId, row }}
        time={time}
        accessibilityLabel={`Time of entry ${number}`}
        style={[
          content.body,
          mirrored(column, row.text),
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
