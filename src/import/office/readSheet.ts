import {
  MAX_XLSX_CELLS,
  MAX_XLSX_COL,
  MAX_XLSX_ROWS,
  OFFICE_LIMITS,
  tooManyCells,
} from '@/import/archive/limits';
import { withSymbol } from '@/model/text/currencies';
import type { CellKind } from './cellKinds';
import { excelSerial } from './excelSerial';
import { attribute, readXml } from './readXml';

export type Workbook = {
  readonly strings: readonly string[];
  readonly kinds: readonly CellKind[];
  /** Some workbooks count their days from 1904. */
  readonly from1904: boolean;
};

/** A cell that says something, and its column counted from 0. */
type Cell = readonly [column: number, text: string];

/**
 * The limit for cells, counting the empty ones between them: a single cell far to the right in many rows makes
 * millions.
 */
const MOST_PLACES = 10 * MAX_XLSX_CELLS;
/** The limit for the text of all cells. The file stores a long text only once, but many cells can contain it. */
const MOST_LETTERS = OFFICE_LIMITS.maxTotalBytes;
const DAYS_TO_1904 = 1462;

const referenceOf = attribute('r');
const typeOf = attribute('t');
const styleOf = attribute('s');

/** Reads the sheets of one workbook, which are limited together. */
export function sheetReader(workbook: Workbook): (sheet: string) => string[][] {
  const count = { rows: 0, cells: 0, letters: 0, places: 0 };
  const add = (what: keyof typeof count, number: number, limit: number) => {
    count[what] += number;
    if (count[what] > limit) throw tooManyCells();
  };

  return (sheet) => {
    const rows: Cell[][] = [];
    let row: Cell[] = [];
    let column = -1;
    let attributes = '';
    let value = '';
    let isValue = false;
    readXml(sheet, {
      open: (name, found) => {
        if (name === 'row') {
          add('rows', 1, MAX_XLSX_ROWS);
          row = [];
          column = -1;
        } else if (name === 'c') {
          add('cells', 1, MAX_XLSX_CELLS);
          attributes = found;
          column = columnOf(referenceOf(found), column + 1);
          value = '';
        } else {
          isValue = name === 'v' || name === 't';
        }
      },
      close: (name) => {
        isValue = false;
        if (name === 'row' && row.length > 0) rows.push(row);
        if (name !== 'c') return;
        const text = cellText(value, attributes, workbook).trim();
        add('letters', text.length, MOST_LETTERS);
        if (text !== '') row.push([column, text]);
      },
      text: (text) => {
        if (isValue) value += text;
      },
    });

    const width = rows.reduce(
      (most, cells) => cells.reduce((m, [at]) => Math.max(m, at + 1), most),
      0,
    );
    add('places', width * rows.length, MOST_PLACES);
    return rows.map((cells) => {
      const texts = Array<string>(width).fill('');
      for (const [at, text] of cells) texts[at] = text;
      return texts;
    });
  };
}

function columnOf(reference: string | undefined, next: number): number {
  if (reference === undefined) return next;
  const [letters = 'A'] = /^[A-Z]+/.exec(reference) ?? [];
  if (letters.length > 3) throw tooManyCells();
  let column = 0;
  for (const letter of letters) column = column * 26 + letter.charCodeAt(0) - 64;
  if (column - 1 > MAX_XLSX_COL) throw tooManyCells();
  return column - 1;
}

function cellText(
  value: string,
  attributes: string,
  { strings, kinds, from1904 }: Workbook,
): string {
  const type = typeOf(attributes) ?? 'n';
  if (type === 's') return strings[Number(value)] ?? '';
  if (type === 'b') return value === '1' ? 'TRUE' : 'FALSE';
  const number = Number(value);
  if (type !== 'n' || value === '' || !Number.isFinite(number)) return value;

  const kind = kinds[Number(styleOf(attributes) ?? 0)];
  if (kind === 'percent') return `${Number((number * 100).toFixed(2))}%`;
  if (typeof kind === 'object' && 'digits' in kind) {
    return `${number < 0 ? '-' : ''}${Math.abs(number).toFixed(0).padStart(kind.digits, '0')}`;
  }
  if (typeof kind === 'object') {
    const size = withSymbol(kind.symbol, Math.abs(number).toFixed(kind.decimals));
    return number < 0 ? `-${size}` : size;
  }
  const isDay = kind === 'date' || kind === 'datetime';
  if (kind) return excelSerial(from1904 && isDay ? number + DAYS_TO_1904 : number, kind);
  // A file holds 0.3 as 0.30000000000000004 and 0.001 as 1E-3.
  const isExact = value.length <= 16 && !value.includes('E');
  return isExact ? value : String(Number(number.toPrecision(15)));
}
