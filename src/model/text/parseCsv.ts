import { finder } from './finder';

/** A spreadsheet's first line may name the delimiter. */
const SEPARATOR_LINE_RE = /^\uFEFF?sep=(.)\r?\n/i;

/**
 * The rows of a CSV or TSV file, with their cells trimmed and without empty rows. Without a delimiter, the
 * first line tells it.
 *
 *     parseCsv('City\tNights\n"Ghent\nold town"\t2') // [['City', 'Nights'], ['Ghent\nold town', '2']]
 */
export function parseCsv(file: string, givenDelimiter?: string): string[][] {
  const named = SEPARATOR_LINE_RE.exec(file);
  const text = named ? file.slice(named[0].length) : file;
  const delimiter = givenDelimiter ?? named?.[1] ?? delimiterOf(text);
  const delimiterFrom = finder(text, delimiter);
  const lineFeedFrom = finder(text, '\n');
  const returnFrom = finder(text, '\r');

  const rows: string[][] = [];
  let row: string[] = [];
  let hasText = false;
  let at = text.startsWith('\uFEFF') ? 1 : 0;
  while (at < text.length) {
    let quoted = '';
    if (text[at] === '"') {
      const end = quoteEnd(text, at + 1);
      quoted = text.slice(at + 1, end).replaceAll('""', '"');
      at = Math.min(end + 1, text.length);
    }
    const rowEnd = Math.min(lineFeedFrom(at), returnFrom(at));
    const end = Math.min(delimiterFrom(at), rowEnd);
    const cell = (quoted + text.slice(at, end)).trim();
    row.push(cell);
    hasText ||= cell !== '';
    at = end + 1;
    if (end < rowEnd) continue;

    if (hasText) rows.push(row);
    row = [];
    hasText = false;
    if (text[end] === '\r' && text[at] === '\n') at += 1;
  }
  if (hasText) rows.push([...row, '']); // The text ended with a delimiter.
  return rows;
}

function delimiterOf(text: string): string {
  const end = text.indexOf('\n');
  const firstLine = end === -1 ? text : text.slice(0, end);
  const count = (mark: string) => firstLine.split(mark).length;
  if (count('\t') > count(',')) return '\t';
  return count(';') > count(',') ? ';' : ',';
}

/** The quote that ends a quoted run: one that isn't doubled. */
function quoteEnd(text: string, from: number): number {
  let end = text.indexOf('"', from);
  while (end !== -1 && text[end + 1] === '"') end = text.indexOf('"', end + 2);
  return end === -1 ? text.length : end;
}
