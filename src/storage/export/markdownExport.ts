// Notes as Markdown, to read elsewhere; nothing reads it back.

import { valuesOf } from '@/model/layeredMap';
import { blockIsEmpty, segmentIsEmpty } from '@/model/notes/emptiness';
import { daysWithContent } from '@/model/notes/noteLists';
import { blocksForDay } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import { movedTitle } from '@/model/pages/moveNoteToPage';
import { formatPageDate } from '@/model/pages/pageDate';
import { latestFirst } from '@/model/pages/pageOrder';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { Block, ColumnSide, NoteData, Page, Segment, TableRow } from '@/model/records';
import { aboutTotal } from '@/model/text/aboutTotal';
import { isWritten } from '@/model/text/isWritten';
import { formatTotal, sumAmounts } from '@/model/text/money';
import { formatDayMonthYear, formatTime } from '@/model/time/formatDay';
import { showLabel } from '@/model/time/showLabel';
import { asShownAt } from '@/model/time/utcOffset';
import { markdownText } from './markdownText';

/** Every note: the days, newest first, then the pages and the saved notes of deleted days. */
export function toMarkdown(data: NoteData): string {
  const days = daysWithContent(data).map((dayKey) => {
    const blocks = blocksForDay(data, dayKey).filter((block) => !blockIsEmpty(block));
    const notes = blocks.map((block) => blockMarkdown(block, data.pages));
    return [`# ${formatDayMonthYear(dayKey)}`, ...notes];
  });
  const pages = Object.values(data.pages)
    .toSorted(latestFirst)
    .map((page) => pageParts(data, page, '##'));
  const homeless = valuesOf(data.blocks)
    .filter((block) => block.standalone)
    .map((block) => [`_${formatDayMonthYear(block.dayKey)}_`, blockMarkdown(block)]);
  return asDocument([
    '# Vellumary export',
    ...days.flat(),
    ...(pages.length > 0 ? ['# Pages', ...pages.flat()] : []),
    ...(homeless.length > 0 ? ['# Saved (from deleted days)', ...homeless.flat()] : []),
  ]);
}

/** One page, or nothing when there is no such page. */
export function pageMarkdown(data: NoteData, pageId: string): string {
  const page = own(data.pages, pageId);
  return page ? asDocument(pageParts(data, page, '#')) : '';
}

const paragraphs = (parts: readonly string[]) => parts.join('\n\n');
const asDocument = (parts: readonly string[]) => `${paragraphs(parts).trimEnd()}\n`;

function pageParts(data: NoteData, page: Page, heading: string): string[] {
  const notes = pageBlocks(data, page.id).filter((block) => !blockIsEmpty(block));
  return [
    `${heading} ${page.title || UNTITLED_PAGE}`,
    ...(page.date ? [`📅 ${formatPageDate(page.date)}`] : []),
    ...(isWritten(page.subtitle) ? [`_${page.subtitle}_`] : []),
    ...notes.map(pageBlockMarkdown),
  ];
}

/** A note of a day. A note that moved to a page leaves a line that names it. */
function blockMarkdown(block: Block, pages: NoteData['pages'] = {}): string {
  if (block.movedTo) {
    return `→ Moved to ${movedTitle(block, pages)}`;
  }
  return paragraphs([
    ...titleParts(block, '##'),
    `_${formatTime(asShownAt(block.createdAt, block.utcOffset))}_`,
    ...contentParts(block),
  ]);
}

const pageBlockMarkdown = (block: Block): string =>
  paragraphs([...titleParts(block, '###'), ...contentParts(block)]);

const titleParts = ({ title, saved }: Block, heading: string) =>
  isWritten(title) ? [`${heading} ${markdownText(title)}${saved ? ' 🔖' : ''}`] : [];

/** Leaves out segments of a template that the user never filled in. */
const contentParts = ({ segments }: Block) =>
  segments
    .filter((segment) => !segmentIsEmpty(segment))
    .map(segmentMarkdown)
    .filter(isWritten);

export function segmentMarkdown(segment: Segment): string {
  switch (segment.type) {
    case 'text':
      return markdownText(segment.text);
    case 'checklist':
      return lines(
        segment.items,
        (item) => `- [${item.done ? 'x' : ' '}] ${markdownText(item.text)}`,
      );
    case 'bullets':
      return lines(segment.items, (item) => `- ${markdownText(item.text)}`);
    case 'numbered':
      return lines(segment.items, (item, index) => `${index + 1}. ${markdownText(item.text)}`);
    case 'timeline': {
      const labels = showTimelineLabels(segment.items.map((row) => row.label.trim()));
      return lines(segment.items, (row, index) =>
        labels[index]
          ? `- **${labels[index]}** ${markdownText(row.text)}`
          : `- ${markdownText(row.text)}`,
      );
    }
    case 'log':
      return lines(segment.items, (row) => `- ${showLabel(row.time)} ${markdownText(row.text)}`);
    case 'tally':
      return lines(segment.items, (row) => `- ${markdownText(row.text)}: ${row.count}`);
    case 'sum': {
      const total = formatTotal(sumAmounts(segment.items.map((row) => row.amount)));
      const rows = segment.items.map((row) => `- ${markdownText(row.text)}: ${row.amount}`);
      const missing = aboutTotal(segment.items);
      // Right below the list, the total would be a part of its last item.
      return paragraphs([
        rows.join('\n'),
        [`**Total:** ${total}`, ...(missing ? [missing] : [])].join('\n'),
      ]);
    }
    case 'location': {
      const { name, address, latitude, longitude } = segment;
      const hasPlace = latitude !== undefined && longitude !== undefined;
      const place = hasPlace ? ` (${latitude.toFixed(5)}, ${longitude.toFixed(5)})` : '';
      return `📍 ${name}${address && ` — ${address}`}${place}`;
    }
    case 'link':
      return segment.title ? `[${segment.title}](${segment.url})` : segment.url;
    case 'photo':
      return `![${segment.caption ?? 'Photo'}](photos/${segment.file})`;
    case 'heading':
      return `${'#'.repeat(segment.level)} ${segment.text}`;
    case 'divider':
      return '---';
    case 'table':
      return tableMarkdown(segment.items);
    case 'callout':
      return `> **Note:** ${markdownText(segment.text)}`;
    case 'toggle':
      return paragraphs([`**${segment.title}**`, markdownText(segment.text)].filter(isWritten));
    case 'columns':
      return paragraphs([segment.left, segment.right].map(sideMarkdown));
    case 'quote':
      return `> ${markdownText(segment.text)}${isWritten(segment.who) ? ` — ${segment.who}` : ''}`;
    case 'sketch':
      return '[Sketch]';
  }
}

const lines = <T>(rows: readonly T[], line: (row: T, index: number) => string) =>
  rows.map(line).join('\n');

const sideMarkdown = ({ title, items }: ColumnSide) =>
  [`**${title}**`, ...items.map((item) => `- ${markdownText(item.text)}`)].join('\n');

/** The first row is the header; short rows are filled up. */
function tableMarkdown(rows: readonly TableRow[]): string {
  const columns = Math.max(1, ...rows.map((row) => row.cells.length));
  const line = (cells: readonly string[] = []) => {
    const filled = Array.from({ length: columns }, (_, index) => cells[index] ?? '');
    return `| ${filled.map(escapeCell).join(' | ')} |`;
  };
  const [header, ...others] = rows;
  const rule = `|${' --- |'.repeat(columns)}`;
  return [line(header?.cells), rule, ...others.map((row) => line(row.cells))].join('\n');
}

/** A bar or a line break would end the cell. */
const escapeCell = (text: string) => markdownText(text).replace(/\|/g, '\\|').replace(/\n/g, ' ');
