import { isRowSegment } from '@/model/kinds';
import type { Block, ColumnSide, PageOnlySegment, Row, Segment } from '@/model/records';
import { showLabel } from '@/model/time/showLabel';

// Inline style markers stay in these texts; whoever shows them strips the markers.

const joinWritten = (texts: readonly string[], separator: string) =>
  texts.filter((text) => text.trim()).join(separator);

/** The parts a row is shown in, empty ones too; times are written as the phone's clock writes them. */
export function rowStrings(row: Row): string[] {
  if ('label' in row) return [showLabel(row.label), row.text];
  if ('time' in row) return [showLabel(row.time), row.text];
  if ('count' in row) return [row.text, String(row.count)];
  if ('amount' in row) return [row.text, row.amount];
  return [row.text];
}

const sideText = (side: ColumnSide) =>
  joinWritten([side.title, ...side.items.map((item) => item.text)], ', ');

export function pageSegmentText(segment: PageOnlySegment): string {
  switch (segment.type) {
    case 'divider':
      return '';
    case 'sketch':
      return segment.strokes.length > 0 ? 'Sketch' : '';
    case 'table':
      return joinWritten(
        segment.items.map((row) => joinWritten(row.cells, ' · ')),
        '\n',
      );
    case 'columns':
      return `${sideText(segment.left)}\n${sideText(segment.right)}`;
    case 'toggle':
      return joinWritten([segment.title, segment.text], '\n');
    case 'quote':
      return segment.who.trim() ? `${segment.text} — ${segment.who}` : segment.text;
    default:
      return segment.text;
  }
}

export function segmentPlainText(segment: Segment): string {
  if (isRowSegment(segment)) {
    return segment.items.map((row) => joinWritten(rowStrings(row), ' ')).join('\n');
  }
  switch (segment.type) {
    case 'text':
      return segment.text;
    case 'location':
      return [segment.name, segment.address].filter(Boolean).join(' — ');
    case 'link':
      return segment.title ? `${segment.title} ${segment.url}` : segment.url;
    case 'photo':
      return segment.caption ?? '';
    default:
      return pageSegmentText(segment);
  }
}

/** What stands under the title. */
export const blockPlainText = ({ segments }: Pick<Block, 'segments'>) =>
  joinWritten(segments.map(segmentPlainText), '\n');
