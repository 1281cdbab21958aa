import type { TableRow } from '@/model/records';
import { parseInline } from '@/model/text/inlineLinks';
import { isWritten } from '@/model/text/isWritten';
import { parseAmount } from '@/model/text/money';
import { dirFor, inlineHtml } from './html';
import { textWidth } from './room';

/** A table whose first row is the header, which is repeated on every sheet. */
export function gridTable(rows: readonly TableRow[]): string {
  const [head, ...others] = rows.length > 0 ? rows : [{ cells: [] }];
  const columns = Math.max(1, ...rows.map(({ cells }) => cells.length));
  const filled = (cells: readonly string[]) =>
    Array.from({ length: columns }, (_, index) => cells[index] ?? '');
  const header = filled(head?.cells ?? []).map((cell) => `<th>${cellHtml(cell)}</th>`);
  const keepsLines = shortCellsFit(rows, columns);
  const body = others.map(({ cells }) => {
    const data = filled(cells).map(
      (cell) => `<td${cellClass(cell, keepsLines)}>${cellHtml(cell)}</td>`,
    );
    return `<tr${rowClass(cells)}>${data.join('')}</tr>`;
  });
  const table = `<thead><tr>${header.join('')}</tr></thead><tbody>${body.join('')}</tbody></table>`;
  return `<table${dirFor(rows.flatMap(({ cells }) => cells))} class="${sizeFor(rows, columns)}>${table}`;
}

/** A mail address may go on in the next line behind its @, and nowhere else. */
const cellHtml = (cell: string) => inlineHtml(cell).replace(/@(?=[^<>"@]+<\/a>)/g, '@<wbr>');

/** Whether a cell holds a long text, such as an address, which would else be squeezed into a word a line. */
const isLongText = (cell: string) => textWidth(cell) > SHORT && /\s/.test(cell.trim());

function cellClass(cell: string, keepsLines: boolean): string {
  if (isLongText(cell)) return ' class="text"';
  return parseAmount(cell) || (keepsLines && /\s/.test(cell.trim())) ? ' class="whole"' : '';
}

function rowClass(cells: readonly string[]): string {
  if (!cells.some(isWritten)) return ' class="blank"';
  return cells.some((cell) => textWidth(cell) > TALL) ? ' class="tall"' : '';
}

/** How many letters of the usual size fit side by side on a sheet. */
const LETTERS = 76;
const SHORT = 20;
/** The number of letters from which a cell may take up half a sheet, so that its row may be split. */
const TALL = 900;
const NARROWEST_TEXT = 16;

type Fit = {
  readonly name: string;
  /** The padding and border of a cell, in letters of the usual size. */
  readonly around: number;
  readonly narrowest: number;
  /** The smallest type, as a share of the usual size. Where that is too large, words break instead. */
  readonly smallest: number;
};
const ROOMY: Fit = { name: 'grid', around: 2, narrowest: 8, smallest: 0.7 };
const CLOSE: Fit = { name: 'grid close', around: 1, narrowest: 1, smallest: 0.64 };

/** The rest of the table's opening tag: its classes, and the type size at which no word has to break. */
function sizeFor(rows: readonly TableRow[], columns: number): string {
  for (const fit of [ROOMY, CLOSE]) {
    const needed = widest(rows, columns, (cell) => {
      const words = Math.max(...unbreakableParts(cell).map(textWidth));
      return Math.max(fit.narrowest, words, fit === ROOMY && isLongText(cell) ? NARROWEST_TEXT : 0);
    });
    const size = Math.floor((100 * (LETTERS - columns * fit.around)) / needed) / 100;
    if (size >= 1) return `${fit.name}"`;
    if (size >= fit.smallest) return `${fit.name}" style="--size:${size}"`;
  }
  return `grid tight" style="--size:${ROOMY.smallest}"`;
}

/** Names and such need no second line beside a column of long texts, as long as there is room for all. */
const shortCellsFit = (rows: readonly TableRow[], columns: number): boolean =>
  widest(rows, columns, (cell) => Math.min(SHORT, textWidth(cell))) <=
  LETTERS - columns * ROOMY.around;

/** The widths of all columns together, each as wide as its widest cell. */
function widest(
  rows: readonly TableRow[],
  columns: number,
  widthIn: (cell: string) => number,
): number {
  const widths = Array<number>(columns).fill(widthIn(''));
  for (const { cells } of rows) {
    for (const [column, cell] of cells.entries()) {
      widths[column] = Math.max(widths[column] ?? 0, widthIn(cell));
    }
  }
  return widths.reduce((sum, width) => sum + width, 0);
}

/** What stays in one line: words, an amount, a phone number. Chinese breaks behind each letter. */
function unbreakableParts(cell: string): readonly string[] {
  if (parseAmount(cell)) return [cell];
  return ['', ...parseInline(cell)].flatMap((run) => {
    if (typeof run === 'string') return run;
    return run.link?.kind === 'phone' ? run.text : run.text.split(/\s|(?<=[@\u2e80-\uffef-])/);
  });
}
