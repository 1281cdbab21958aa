import type { TableRow } from '@/model/records';
import { parseInline } from '@/model/text/inlineLinks';
import { parseAmount } from '@/model/text/money';
import { inlineHtml, isWritten, sideFor } from './html';
import { widthOf } from './room';

/** The first row stands above the others on every sheet that the table reaches. */
export function gridTable(rows: readonly TableRow[]): string {
  const [head, ...others] = rows.length > 0 ? rows : [{ cells: [] }];
  const columns = Math.max(1, ...rows.map(({ cells }) => cells.length));
  const filled = (cells: readonly string[]) =>
    Array.from({ length: columns }, (_, index) => cells[index] ?? '');
  const header = filled(head?.cells ?? []).map((cell) => `<th>${cellHtml(cell)}</th>`);
  const body = others.map(({ cells }) => {
    const name = cells.some(isWritten) ? '' : ' class="blank"';
    const data = filled(cells).map((cell) => `<td${nameOf(cell)}>${cellHtml(cell)}</td>`);
    return `<tr${name}>${data.join('')}</tr>`;
  });
  const table = `<thead><tr>${header.join('')}</tr></thead><tbody>${body.join('')}</tbody></table>`;
  return `<table${sideFor(rows.flatMap(({ cells }) => cells))} class="grid${sizeFor(rows, columns)}>${table}`;
}

/** A mail address may go on in the next line behind its @, and nowhere else. */
const cellHtml = (cell: string) => inlineHtml(cell).replace(/@(?=[^<>"@]+<\/a>)/g, '@<wbr>');

/** Such as an address, which would else be squeezed into a word a line. */
const isLongText = (cell: string) => widthOf(cell) > 20 && /\s/.test(cell.trim());

function nameOf(cell: string): string {
  if (parseAmount(cell)) return ' class="whole"';
  return isLongText(cell) ? ' class="text"' : '';
}

/** So many letters of the usual size stand side by side on a sheet. */
const LETTERS = 76;
const AROUND_CELL = 2;
const NARROWEST = 8;
const NARROWEST_TEXT = 16;
/** Smaller type is hard to read, and words may rather break. */
const SMALLEST = 0.7;

/** The end of the opening tag, with the part of the usual size at which no word has to break. */
function sizeFor(rows: readonly TableRow[], columns: number): string {
  const widths = Array<number>(columns).fill(NARROWEST);
  for (const { cells } of rows) {
    for (const [column, cell] of cells.entries()) {
      widths[column] = Math.max(widths[column] ?? 0, longestPiece(cell));
    }
  }
  const needed = widths.reduce((sum, width) => sum + width + AROUND_CELL, 0);
  if (needed <= LETTERS) return '"';
  const size = Math.floor((100 * LETTERS) / needed) / 100;
  return size < SMALLEST ? ` tight" style="--size:${SMALLEST}"` : `" style="--size:${size}"`;
}

/** What stays in one line: a word, an amount, a phone number. Chinese breaks behind each letter. */
function longestPiece(cell: string): number {
  if (parseAmount(cell)) return widthOf(cell);
  const pieces = parseInline(cell).flatMap(({ text, link }) =>
    link?.kind === 'phone' ? text : text.split(/\s|(?<=[@\u2e80-\uffef-])/),
  );
  return Math.max(isLongText(cell) ? NARROWEST_TEXT : 0, ...pieces.map(widthOf));
}
