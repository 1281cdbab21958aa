import { memo } from 'react';
import { View } from 'react-native';
import { backspaceInCell, returnInCell, typeInCell } from '@/editor/edits/tableEdits';
import { Field } from '@/editor/field/Field';
import { mirrored } from '@/editor/rows/mirrored';
import { emptySide } from '@/editor/rows/rowSides';
import { focusKeys } from '@/model/notes/focusKeys';
import { cellsOf } from '@/model/rows/tableCells';
import { useTheme } from '@/theme/useTheme';
import { type TableRowProps, tableStyles } from './tableStyles';
import { cellName, hasLetters } from './tableWords';

/** The fields of a row. Only the row that is typed in re-renders. */
export const WrittenRow = memo(function WrittenRow({
  blockId,
  segId,
  row,
  index,
  columns,
  side,
  isLast,
}: TableRowProps & { blockId: string; isLast: boolean }) {
  const styles = tableStyles(useTheme());
  const isHeader = index === 0;
  return (
    <View style={[mirrored(styles.row, side), isHeader ? styles.header : styles.below]}>
      {cellsOf(row, columns).map((text, column) => {
        const cell = { row: index, column };
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is nothing but its place.
            key={column}
            style={[styles.cell, column > 0 && mirrored(styles.beside, side)]}
          >
            <Field
              rich
              returnSubmits
              // From its last cell the Tab key would leave the table.
              tabSubmits={isLast && column === columns - 1}
              focusKey={focusKeys.cell(segId, index, column)}
              value={text}
              placeholder={isHeader ? `Column ${column + 1}` : undefined}
              accessibilityLabel={cellName(index, column)}
              style={[
                isHeader ? styles.headerText : styles.text,
                styles.inside,
                !hasLetters(text) && emptySide(side),
              ]}
              onChangeText={(typed) => typeInCell(blockId, segId, cell, typed)}
              onReturn={() => returnInCell(blockId, segId, cell)}
              onBackspaceEmpty={() => backspaceInCell(blockId, segId, cell)}
            />
          </View>
        );
      })}
    </View>
  );
});
