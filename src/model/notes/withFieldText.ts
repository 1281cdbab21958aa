import { isRowSegment } from '@/model/kinds';
import type { Row, Segment } from '@/model/records';
import { rowListAround } from '../rows/rowLists';
import { withRows } from '../rows/segmentRows';
import { cellsOf, columnCount } from '../rows/tableCells';

const MEMBERS = { seg: 'text', ttl: 'title', who: 'who', cap: 'caption' } as const;

/** The segment with another text in one of its fields: the reverse of `textsOfSegment`. */
export function withFieldText(segment: Segment, focusKey: string, text: string): Segment {
  const [field = '', id = '', place = '', column = ''] = focusKey.split(':');
  switch (field) {
    case 'item':
    case 'colitem': {
      const rowId = place || id;
      const list = rowListAround(segment, rowId);
      return list
        ? list.put(list.rows.map((row) => (row.id === rowId ? { ...row, text } : row)))
        : segment;
    }
    case 'label':
    case 'amount': {
      if (!isRowSegment(segment)) return segment;
      const rows: readonly Row[] = segment.items;
      const member = field === 'label' && segment.type === 'log' ? 'time' : field;
      return withRows(
        segment,
        rows.map((row) => (row.id === id ? { ...row, [member]: text } : row)),
      );
    }
    case 'cell': {
      if (segment.type !== 'table') return segment;
      const row = segment.items[Number(place)];
      if (!row) return segment;
      const cells = cellsOf(row, columnCount(segment)).with(Number(column), text);
      return { ...segment, items: segment.items.with(Number(place), { ...row, cells }) };
    }
    case 'coltitle': {
      if (segment.type !== 'columns') return segment;
      const side = place === 'left' ? 'left' : 'right';
      return { ...segment, [side]: { ...segment[side], title: text } };
    }
    case 'seg':
    case 'ttl':
    case 'who':
    case 'cap':
      return { ...segment, [MEMBERS[field]]: text };
    default:
      return segment;
  }
}
