import type { ImportDoc, ImportNode, ImportSource } from '@/import/importDoc';
import { readMark } from '@/model/text/listMarks';

export type PartLine = {
  readonly text: string;
  readonly kind: 'para' | 'ordered' | 'item';
  readonly done?: boolean;
  /** The number of an ordered line, in a list that doesn't begin with 1. */
  readonly number?: number;
  /** Whether a paragraph begins with this line. */
  readonly begins?: true;
  /** How many tables of the part are above this line. */
  readonly tablesAbove?: number;
};

export type PartTable = readonly (readonly string[])[];

/** A heading, and all that stands under it. */
export type ProposalPart = {
  readonly heading?: string;
  /** 1 for the highest. */
  readonly level?: number;
  /** The title of the page, if it was this part's heading. */
  readonly title?: string;
  readonly lines: readonly PartLine[];
  readonly tables: readonly PartTable[];
};

export const textsOf = (lines: readonly PartLine[]) => lines.map(({ text }) => text);

/** The text of a row: its cells that aren't empty. */
export const rowText = (cells: readonly string[]) =>
  cells.filter((cell) => cell.trim() !== '').join(' · ');

export const isEmptyPart = ({ heading, lines, tables }: ProposalPart) =>
  heading === undefined && lines.length === 0 && tables.length === 0;

type OpenPart = ProposalPart & { readonly lines: PartLine[]; readonly tables: PartTable[] };

/** Splits the document at its headings, and at tables with a name. */
export function partsOf({ source, nodes }: ImportDoc): readonly ProposalPart[] {
  let part: OpenPart = { lines: [], tables: [] };
  const parts = [part];
  const open = (heading: string, level: number) => {
    part = { ...(heading && { heading, level }), lines: [], tables: [] };
    parts.push(part);
  };
  for (const node of isOnPaper(source) ? joinTables(nodes) : nodes) {
    if (node.type === 'heading') {
      open(node.text.trim(), node.level);
    } else if (node.type === 'table') {
      const name = node.name?.trim();
      if (name) open(name, 1);
      part.tables.push(node.rows);
    } else {
      const tablesAbove = part.tables.length;
      for (const line of partLines(node)) part.lines.push({ ...line, tablesAbove });
    }
  }
  return parts.filter((each) => !isEmptyPart(each));
}

const isOnPaper = ({ type }: ImportSource) => type === 'pdf' || type === 'scan';

/** Joins adjacent tables: in a scan, rows with large gaps are read as several tables. */
function joinTables(nodes: readonly ImportNode[]): readonly ImportNode[] {
  const joined: ImportNode[] = [];
  let rows: (readonly string[])[] = [];
  for (const node of nodes) {
    if (node.type !== 'table') {
      joined.push(node);
    } else if (joined.at(-1)?.type === 'table' && !node.name) {
      for (const row of node.rows) rows.push(row);
    } else {
      rows = [...node.rows];
      joined.push({ ...node, rows });
    }
  }
  return joined;
}

/** A tick before a word, as in '✓ Free delivery', is no box. */
const BOX_RE = /^(?:\[[ xX]\]|[☐☑☒])/;

/** The items of a list whose boxes are written in its text, as in Word. Null unless all have one. */
function boxedLines(items: readonly string[]): readonly PartLine[] | null {
  const lines: PartLine[] = [];
  for (const item of items) {
    const mark = BOX_RE.test(item) ? readMark(item) : null;
    if (!mark) return null;
    lines.push({ text: mark.text, kind: 'item', done: mark.done === true });
  }
  return lines;
}

function partLines(node: Extract<ImportNode, { type: 'para' | 'list' }>): readonly PartLine[] {
  const boxed = node.type === 'list' && boxedLines(node.items.map((item) => item.trim()));
  if (boxed) return boxed;
  const lines: readonly PartLine[] =
    node.type === 'para'
      ? node.text
          .trim()
          .split('\n')
          .map((text, index) => ({
            text: text.trim(),
            kind: 'para',
            ...(index === 0 && { begins: true }),
          }))
      : node.items.map((text, index) => ({
          text: text.trim(),
          kind: node.ordered ? 'ordered' : 'item',
          ...(node.done && { done: node.done[index] === true }),
          ...(node.from && { number: node.from + index }),
        }));
  return lines.filter(({ text }) => text !== '');
}
