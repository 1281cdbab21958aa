import { boxOf } from '@/model/notes/shareText';
import { own } from '@/model/own';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, ColumnSide, ListItem, NoteData, Segment } from '@/model/records';
import { writtenRows } from '@/model/rows/segmentRows';
import { aboutTotal } from '@/model/text/aboutTotal';
import { visibleText } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { formatTotal, sumAmounts } from '@/model/text/money';
import { showLabel } from '@/model/time/showLabel';
import { showTimelineLabels } from './timelineMinutes';

/** A page as text to paste into a message, with the line of its date if it has one. */
export function pagePlainText(data: NoteData, pageId: string, dateLine?: string): string {
  const page = own(data.pages, pageId);
  if (!page) return '';
  const title = (page.title.trim() || UNTITLED_PAGE).toUpperCase();
  const head = [title, dateLine ?? '', page.subtitle.trim()].filter(isWritten);
  const notes = pageBlocks(data, pageId).flatMap(noteLines);
  return [...head, ...notes]
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}

function noteLines(block: Block): string[] {
  if (block.movedTo) return [];
  const lines = [visibleText(block.title).trim(), ...block.segments.flatMap(segmentLines)];
  const shown = lines.filter(isWritten);
  return shown.length > 0 ? ['', ...shown] : [];
}

/** The segment's lines as a reader of a message sees them, without inline styles. */
export function segmentLines(segment: Segment): string[] {
  switch (segment.type) {
    case 'text':
      return visibleText(segment.text).split('\n');
    case 'checklist':
      return writtenRows(segment.items).map(
        (item) => `${boxOf(item.done)} ${visibleText(item.text)}`,
      );
    case 'bullets':
      return bulletLines(segment.items);
    case 'numbered':
      return writtenRows(segment.items).map(
        (item, index) => `${index + 1}. ${visibleText(item.text)}`,
      );
    case 'timeline': {
      const rows = segment.items.filter((row) => isWritten(row.label) || isWritten(row.text));
      const labels = showTimelineLabels(rows.map((row) => row.label.trim()));
      return inColumns(rows.map((row, index) => [labels[index] ?? '', visibleText(row.text)]));
    }
    case 'log':
      return inColumns(
        writtenRows(segment.items).map((row) => [showLabel(row.time), visibleText(row.text)]),
      );
    case 'tally':
      return segment.items
        .filter((row) => isWritten(row.text) || row.count !== 0)
        .map((row) => `${visibleText(row.text)}: ${row.count}`);
    case 'sum': {
      const rows = segment.items.filter((row) => isWritten(row.text) || isWritten(row.amount));
      const total = formatTotal(sumAmounts(rows.map((row) => row.amount)));
      return [
        ...inColumns(rows.map((row) => [visibleText(row.text), row.amount])),
        `Total: ${total}`,
        aboutTotal(rows),
      ].filter(isWritten);
    }
    case 'location':
      return [`📍 ${[segment.name, segment.address].filter(isWritten).join(', ')}`];
    case 'link':
      return [segment.title ? `${segment.title}: ${segment.url}` : segment.url];
    case 'heading':
      return [segment.text.toUpperCase()];
    case 'divider':
      return ['———'];
    case 'table':
      return inColumns(segment.items.map((row) => row.cells.map(visibleText)));
    case 'callout':
      return [`! ${visibleText(segment.text)}`];
    case 'toggle':
      return [visibleText(segment.title), ...visibleText(segment.text).split('\n').filter(Boolean)];
    case 'columns':
      return [...sideLines(segment.left), ...sideLines(segment.right)];
    case 'quote': {
      const quote = `“${visibleText(segment.text)}”`;
      return [isWritten(segment.who) ? `${quote} — ${segment.who}` : quote];
    }
    case 'sketch':
      return ['[Sketch]'];
    case 'photo':
      return [segment.caption ? `[Photo: ${segment.caption}]` : '[Photo]'];
  }
}

const bulletLines = (items: readonly Pick<ListItem, 'text'>[]) =>
  writtenRows(items).map((item) => `• ${visibleText(item.text)}`);

const sideLines = (side: ColumnSide) => [`${side.title}:`, ...bulletLines(side.items)];

/** Pads each column with spaces, so that the next one is aligned. */
function inColumns(rows: readonly (readonly string[])[]): string[] {
  const widths = (rows[0] ?? []).map((_, column) =>
    Math.max(...rows.map((cells) => cells[column]?.length ?? 0)),
  );
  return rows.map((cells) =>
    cells
      .map((cell, column) => (column < cells.length - 1 ? cell.padEnd(widths[column] ?? 0) : cell))
      .join('  ')
      .trimEnd(),
  );
}
