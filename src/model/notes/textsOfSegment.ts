import { isRowSegment } from '@/model/kinds';
import type { ColumnsSegment, Row, Segment } from '@/model/records';
import { cellsOf, columnCount } from '../rows/tableCells';
import { focusKeys } from './focusKeys';

export type FieldText = readonly [focusKey: string, text: string];

function textsOfRow(row: Row): readonly FieldText[] {
  const texts: FieldText[] = [[focusKeys.item(row.id), row.text]];
  if ('label' in row) texts.unshift([focusKeys.label(row.id), row.label]);
  if ('time' in row) texts.unshift([focusKeys.label(row.id), row.time]);
  if ('amount' in row) texts.push([focusKeys.amount(row.id), row.amount]);
  return texts;
}

const textsOfSide = (segment: ColumnsSegment, side: 'left' | 'right'): readonly FieldText[] => [
  [focusKeys.columnTitle(segment.id, side), segment[side].title],
  ...segment[side].items.map(
    ({ id, text }): FieldText => [focusKeys.columnItem(segment.id, id), text],
  ),
];

/** What can be typed in a segment, field by field. */
export function textsOfSegment(segment: Segment): readonly FieldText[] {
  if (isRowSegment(segment)) return (segment.items as readonly Row[]).flatMap(textsOfRow);
  const { id } = segment;
  switch (segment.type) {
    case 'text':
    case 'heading':
    case 'callout':
      return [[focusKeys.seg(id), segment.text]];
    case 'link':
      return [[focusKeys.link(id), segment.url]];
    case 'photo':
      return [[focusKeys.caption(id), segment.caption ?? '']];
    case 'quote':
      return [
        [focusKeys.seg(id), segment.text],
        [focusKeys.who(id), segment.who],
      ];
    case 'toggle':
      return [
        [focusKeys.toggleTitle(id), segment.title],
        [focusKeys.seg(id), segment.text],
      ];
    case 'columns':
      return [...textsOfSide(segment, 'left'), ...textsOfSide(segment, 'right')];
    case 'table':
      return segment.items.flatMap((row, index) =>
        cellsOf(row, columnCount(segment)).map(
          (text, column): FieldText => [focusKeys.cell(id, index, column), text],
        ),
      );
    default:
      return [];
  }
}
