import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { WritablePart } from '@/editor/reading/WritablePart';
import { mirrored } from '@/editor/rows/mirrored';
import { ReadRow } from '@/editor/rows/ReadRow';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout, wordsLayout } from '@/editor/rows/rowLayout';
import { askedBy } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import type { TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Rail, ROW_PADDING } from './Rail';
import { TIMELINE_WORDS, type TimelineRowProps } from './timelineProps';

type ReadTimelineRowProps = TimelineRowProps &
  Pick<SegmentViewProps, 'startEdit' | 'a11y'> & {
    isNow: boolean;
    isPast: boolean;
    /** How long until it begins, said at the next row. */
    wait: string | null;
    isGolden: boolean;
  };

// Memoised: the timeline re-renders each minute, but only the rows for which something changed.
export const ReadTimelineRow = memo(function ReadTimelineRow(props: ReadTimelineRowProps) {
  const { row, hint, column, isFirst, isLast, isNow, isPast, wait, isGolden } = props;
  const time = row.shown;
  const theme = useTheme();
  const { colors } = theme;
  const styles = themed(theme);
  const past = isPast && { color: colors.doneText };
  return (
    <ReadRow
      rowId={row.id}
      label={`${time}, ${visibleText(row.text)}${spokenMark(props)}`}
      startEdit={props.startEdit}
      a11y={props.a11y}
      style={[mirrored(plain.row, row), isNow && styles.now]}
    >
      {isNow && <NowBar row={row} />}
      <Rail row={row} isFirst={isFirst} isLast={isLast} />
      <View style={[mirrored(rowLayout.beside, row), plain.beside]}>
        <WritablePart
          // Beside words, the hint would pass for their time.
          text={time || (row.text ? '' : hint)}
          focusKey={focusKeys.label(row.id)}
          place={mirrored(column, row)}
          style={{
            ...styles.time,
            ...past,
            ...(isNow && { color: colors.accentSoftText }),
            ...(!time && { color: colors.endLine }),
          }}
          startEdit={props.startEdit}
        />
        <View style={[wordsLayout(), isNow && mirrored(plain.besideSticker, row)]}>
          <View style={mirrored(plain.words, row)}>
            <RowText
              row={row}
              empty={askedBy(TIMELINE_WORDS, isFirst ? 0 : 1)}
              style={[isNow && theme.content.bodyBold, past]}
              startEdit={props.startEdit}
            />
          </View>
          {wait && <Text style={mirrored(styles.wait, row)}>Next · {wait}</Text>}
          {isGolden && (
            <Text style={mirrored(styles.golden, row)} aria-label="In the golden hour">
              ☀ golden hour
            </Text>
          )}
        </View>
      </View>
      {isNow && <Sticker small label="NOW" style={mirrored(plain.sticker, row)} />}
    </ReadRow>
  );
});

function spokenMark({ isNow, isPast, wait }: ReadTimelineRowProps): string {
  if (isNow) return ', now';
  if (wait) return `, next, ${wait}`;
  return isPast ? ', done' : '';
}

function NowBar({ row }: { row: TimelineRow }) {
  return <View style={[mirrored(plain.bar, row), { backgroundColor: useAccent() }]} />;
}

const plain = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: -10, paddingHorizontal: 10, paddingVertical: 0 },
  beside: { paddingVertical: ROW_PADDING },
  words: { flexDirection: 'row' },
  besideSticker: { paddingRight: 24 },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 3, borderRadius: 2 },
  sticker: { position: 'absolute', top: -8, right: -2 },
});

const themed = makeStyles(({ brand, content, colors }) => ({
  now: { borderRadius: 6, backgroundColor: colors.accentSoft },
  time: { ...content.body, ...content.bodyBold, color: colors.accentText },
  wait: {
    userSelect: 'none',
    ...brand.secondary,
    textAlign: 'left',
    fontSize: 13,
    lineHeight: 18,
    color: colors.secondary,
  },
  golden: {
    ...brand.metadataMedium,
    alignSelf: 'flex-start',
    marginTop: 2,
    paddingHorizontal: 6,
    borderRadius: 8,
    fontSize: 11,
    color: colors.warnText,
    backgroundColor: colors.warnBackground,
  },
}));
