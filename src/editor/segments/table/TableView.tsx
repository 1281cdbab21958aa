import { Text, View } from 'react-native';
import { changeSegment } from '@/editor/edits/segmentEdits';
import { addRow } from '@/editor/edits/tableEdits';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { mirrored } from '@/editor/rows/mirrored';
import { sideOfTexts } from '@/editor/rows/rowSides';
import { focusKeys } from '@/model/notes/focusKeys';
import type { TableSegment } from '@/model/records';
import { crewColumns } from '@/model/rows/crew';
import { columnCount, MOST_COLUMNS } from '@/model/rows/tableCells';
import { addColumn, withoutLastColumn } from '@/model/rows/tables';
import { phonePicker } from '@/platform/contacts';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Touchable } from '@/ui/Touchable';
import { RemoveButton } from '../RemoveButton';
import { AddFromContacts } from './AddFromContacts';
import { ReadTableRow } from './ReadTableRow';
import { TableFrame } from './TableFrame';
import { tableStyles } from './tableStyles';
import { tableWords } from './tableWords';
import { WrittenRow } from './WrittenRow';

/** Rows and columns under a header. */
export function TableView({ editing, ...view }: SegmentViewProps<TableSegment>) {
  return editing ? <WrittenTable {...view} /> : <ReadTable {...view} />;
}

const sideOfTable = ({ items }: TableSegment) => sideOfTexts(items.flatMap(({ cells }) => cells));

type TableProps = Omit<SegmentViewProps<TableSegment>, 'editing'>;

function ReadTable({ block, seg, startEdit, a11y }: TableProps) {
  const columns = columnCount(seg);
  const crew = crewColumns(seg.items[0]?.cells ?? []);
  const side = sideOfTable(seg);
  const shared = { segId: seg.id, columns, side, phones: crew?.phone ?? null, startEdit, a11y };
  const table = (
    <TapToWrite
      a11y={a11y}
      role="table"
      label={tableWords(seg)}
      onTap={() => startEdit(focusKeys.cell(seg.id, 0, 0))}
    >
      <TableFrame seg={seg} side={side} isWritten={false}>
        {seg.items.map((row, index) => (
          <ReadTableRow key={row.id} row={row} index={index} {...shared} />
        ))}
      </TableFrame>
    </TapToWrite>
  );
  if (!crew || !phonePicker.available) return table;
  return (
    <View style={{ gap: 8 }}>
      {table}
      <AddFromContacts blockId={block.id} seg={seg} />
    </View>
  );
}

function WrittenTable({ block, seg }: TableProps) {
  const styles = tableStyles(useTheme());
  const columns = columnCount(seg);
  const side = sideOfTable(seg);
  const place = { blockId: block.id, segId: seg.id };
  return (
    <View style={styles.written}>
      <TableFrame seg={seg} side={side} isWritten>
        {seg.items.map((row, index) => (
          <WrittenRow
            key={row.id}
            {...place}
            row={row}
            index={index}
            columns={columns}
            side={side}
            isLast={index === seg.items.length - 1}
          />
        ))}
      </TableFrame>
      <View style={mirrored(styles.tools, side)}>
        {columns < MOST_COLUMNS && (
          <ToolButton
            text="+ Column"
            label="Add column"
            onPress={() => changeSegment(block.id, seg, addColumn)}
          />
        )}
        {withoutLastColumn(seg) !== seg && (
          <ToolButton
            text="− Column"
            label="Remove empty column"
            onPress={() => changeSegment(block.id, seg, withoutLastColumn)}
          />
        )}
        <ToolButton text="+ Row" label="Add row" onPress={() => addRow(block.id, seg.id)} />
        <View style={styles.between} />
        <RemoveButton {...place} label="table" />
      </View>
    </View>
  );
}

type ToolButtonProps = { text: string; label: string; onPress(): void };

function ToolButton({ text, label, onPress }: ToolButtonProps) {
  const styles = tableStyles(useTheme());
  return (
    <Touchable role="button" aria-label={label} hitSlop={8} onPress={onPress}>
      <Text style={[styles.add, { color: useAccentInk() }]}>{text}</Text>
    </Touchable>
  );
}
