import { memo } from 'react';
import { View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { WritableText } from '@/editor/reading/WritableText';
import { mirrored } from '@/editor/rows/mirrored';
import { emptySide } from '@/editor/rows/rowSides';
import { focusKeys } from '@/model/notes/focusKeys';
import { phoneOf } from '@/model/rows/crew';
import { cellsOf } from '@/model/rows/tableCells';
import { useTheme } from '@/theme/useTheme';
import { PhoneCell } from './PhoneCell';
import { type TableRowProps, tableStyles } from './tableStyles';
import { cellWords, hasLetters } from './tableWords';

type ReadTableRowProps = TableRowProps &
  Pick<SegmentViewProps, 'startEdit' | 'a11y'> & {
    /** In a table of people, the column with their phone numbers. */
    phones: number | null;
  };

export const ReadTableRow = memo(function ReadTableRow({
  row,
  phones,
  ...place
}: ReadTableRowProps) {
  const { segId, index, columns, side, ...card } = place;
  const styles = tableStyles(useTheme());
  const isHeader = index === 0;
  return (
    <View role="row" style={[mirrored(styles.row, side), isHeader ? styles.header : styles.below]}>
      {cellsOf(row, columns).map((text, column) => {
        const phone = column === phones && !isHeader ? phoneOf(text) : null;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is nothing but its place.
            key={column}
            style={[styles.cell, column > 0 && mirrored(styles.beside, side)]}
          >
            {phone ? (
              <PhoneCell phone={phone} />
            ) : (
              <WritableText
                {...card}
                role={isHeader && text.trim() ? 'columnheader' : 'cell'}
                label={cellWords(index, column, text)}
                text={text}
                focusKey={focusKeys.cell(segId, index, column)}
                layout={styles.inside}
                style={[
                  isHeader ? styles.headerText : styles.text,
                  !hasLetters(text) && emptySide(side),
                ]}
              />
            )}
          </View>
        );
      })}
    </View>
  );
});
