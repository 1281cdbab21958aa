import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toggleItem } from '@/editor/edits/rowEdits';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { STOPS_AT_TEXT } from '@/editor/reading/TapToWrite';
import { mirrored } from '@/editor/rows/mirrored';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import { askedBy } from '@/editor/rows/rowWords';
import { namesTime } from '@/model/notices/namesTime';
import { visibleText } from '@/model/text/inlineMarks';
import { LIST_WORDS, type ListRowProps, listRow } from './listRow';
import { Marker } from './Marker';
import { ReminderChip } from './ReminderChip';

type ReadItemProps = ListRowProps & Pick<SegmentViewProps, 'startEdit' | 'a11y'>;

/**
 * How much width the text needs beside a reminder chip. On a phone, that leaves room for a chip
 * with a time, but not for one with a date, which goes below.
 */
const BESIDE_CHIP = 190;

/** A list item while the note is read. It can be ticked without opening the note. */
export const ReadItem = memo(function ReadItem({ startEdit, a11y, ...row }: ReadItemProps) {
  const { blockId, segId, kind, item, index, fontScale } = row;
  const empty = askedBy(LIST_WORDS[kind], index);
  const isTimed = namesTime(item);
  const isTicked = kind === 'checklist' && item.done;
  const words = (
    <RowText
      row={item}
      empty={empty}
      label={kind === 'numbered' ? `${index + 1}. ${visibleText(item.text) || empty}` : undefined}
      done={isTicked}
      startEdit={startEdit}
      a11y={a11y}
      narrowest={isTimed ? BESIDE_CHIP : undefined}
    />
  );
  return (
    <View style={mirrored(listRow.row, item)}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        fontScale={fontScale}
        spoken={!STOPS_AT_TEXT}
        onToggle={() => toggleItem(blockId, item.id)}
      />
      {isTimed ? (
        <View style={[mirrored(rowLayout.beside, item), styles.timed]}>
          {words}
          {!isTicked && (
            <ReminderChip blockId={blockId} segId={segId} item={item} fontScale={fontScale} />
          )}
        </View>
      ) : (
        words
      )}
    </View>
  );
});

const styles = StyleSheet.create({ timed: { columnGap: 8 } });
