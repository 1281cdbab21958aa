import { isRowSegment } from '@/model/kinds';
import type { Block, ColumnSide, PageOnlySegment, Row, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { showLabel } from '@/model/time/showLabel';

// Notes as plain text. Only some of their texts have inline styles: in headings, captions, names,
// addresses and amounts each character stands for itself.

/** What to make of a text with inline styles: its visible text, or the text itself. */
type Read = (raw: string) => string;

const joinWritten = (texts: readonly string[], separator: string) =>
  texts.filter((text) => text.trim()).join(separator);

function rowParts(row: Row, read: Read): string[] {
  const text = read(row.text);
  if ('label' in row) return [showLabel(row.label), text];
  if ('time' in row) return [showLabel(row.time), text];
  if ('count' in row) return [text, String(row.count)];
  if ('amount' in row) return [text, row.amount];
  return [text];
}

const sideText = ({ title, items }: ColumnSide, read: Read) =>
  joinWritten([title, ...items.map(({ text }) => read(text))], ', ');

function textOnPage(segment: PageOnlySegment, read: Read): string {
  switch (segment.type) {
    case 'divider':
      return '';
    case 'sketch':
      return segment.strokes.length > 0 ? 'Sketch' : '';
    case 'table':
      return joinWritten(
        segment.items.map((row) => joinWritten(row.cells.map(read), ' · ')),
        '\n',
      );
    case 'columns':
      return `${sideText(segment.left, read)}\n${sideText(segment.right, read)}`;
    case 'toggle':
      return joinWritten([read(segment.title), read(segment.text)], '\n');
    case 'quote': {
      const text = read(segment.text);
      return segment.who.trim() ? `${text} — ${segment.who}` : text;
    }
    case 'heading':
      return segment.text;
    default:
      return read(segment.text);
  }
}

function segmentText(segment: Segment, read: Read): string {
  if (isRowSegment(segment)) {
    return segment.items.map((row) => joinWritten(rowParts(row, read), ' ')).join('\n');
  }
  switch (segment.type) {
    case 'text':
      return read(segment.text);
    case 'location':
      return [segment.name, segment.address].filter(Boolean).join(' — ');
    case 'link':
      return segment.title ? `${segment.title} ${segment.url}` : segment.url;
    case 'photo':
      return segment.caption ?? '';
    default:
      return textOnPage(segment, read);
  }
}

/** The texts a row shows, empty ones too, with times in the phone's clock format. */
export const rowStrings = (row: Row) => rowParts(row, visibleText);
export const pageSegmentText = (segment: PageOnlySegment) => textOnPage(segment, visibleText);
export const segmentPlainText = (segment: Segment) => segmentText(segment, visibleText);

/** The segment's text with its inline styles, for a text segment that takes its place. */
export const segmentRawText = (segment: Segment) => segmentText(segment, (raw) => raw);

/** The note's text without its title. */
export const blockPlainText = ({ segments }: Pick<Block, 'segments'>) =>
  joinWritten(segments.map(segmentPlainText), '\n');
