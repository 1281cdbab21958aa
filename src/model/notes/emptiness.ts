import { COLUMN_TITLES, DEFAULT_TEXT_TITLE } from '@/model/kinds';
import type { Block, ColumnSide, Row, Segment } from '@/model/records';

const isBlank = (text: string) => text.trim() === '';

/** A row counts as empty when nothing in it was typed: a log row's time doesn't save it. */
export function rowIsEmpty(row: Row): boolean {
  if (!isBlank(row.text)) return false;
  if ('count' in row) return row.count === 0;
  if ('label' in row) return isBlank(row.label);
  if ('amount' in row) return isBlank(row.amount);
  return true;
}

/** A column's title only counts if the user has changed it, and not to nothing. */
const sideIsEmpty = ({ title, items }: ColumnSide, givenTitle: string) =>
  (isBlank(title) || title === givenTitle) && items.every((item) => isBlank(item.text));

export function segmentIsEmpty(segment: Segment): boolean {
  switch (segment.type) {
    case 'text':
    case 'heading':
    case 'callout':
      return isBlank(segment.text);
    case 'location':
      return isBlank(segment.name) && isBlank(segment.address);
    case 'link':
      return isBlank(segment.url);
    case 'photo':
    case 'divider':
      return false;
    case 'sketch':
      return segment.strokes.length === 0;
    case 'table':
      return segment.items.every((row) => row.cells.every(isBlank));
    case 'columns':
      return (
        sideIsEmpty(segment.left, COLUMN_TITLES.left) &&
        sideIsEmpty(segment.right, COLUMN_TITLES.right)
      );
    case 'toggle':
      return isBlank(segment.title) && isBlank(segment.text);
    case 'quote':
      return isBlank(segment.text) && isBlank(segment.who);
    default:
      return segment.items.every(rowIsEmpty);
  }
}

/** Whether a title says nothing: blank, or just what a new text note brings. */
export const titleIsEmpty = (title: string) => title === DEFAULT_TEXT_TITLE || isBlank(title);

/** Whether a note holds nothing worth keeping. A stub shows its page's title and is never empty. */
export function blockIsEmpty(block: Block): boolean {
  return !block.movedTo && titleIsEmpty(block.title) && block.segments.every(segmentIsEmpty);
}
