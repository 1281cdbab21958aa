import { attribute, readXml } from './readXml';

export type Paragraph = {
  readonly text: string;
  readonly style: string;
  /** The id of its list's numbering. */
  readonly numbering: string;
};

export type Table = { readonly rows: readonly (readonly string[])[] };

/** Elements to skip: text that is repeated elsewhere or was deleted, and former formatting. */
const SKIPPED = new Set(['Fallback', 'del', 'moveFrom', 'pPrChange', 'rt', 'tabs']);
const CHARACTERS = new Map([
  ['tab', '\t'],
  ['br', '\n'],
  ['cr', '\n'],
  ['noBreakHyphen', '-'],
]);

const valOf = attribute('val');
const idOf = attribute('id');

/** Word's own limit. */
const MOST_COLUMNS = 63;

type References = {
  /** The mark to write where the text refers to a footnote or an endnote. */
  readonly markOf: (kind: string, id: string) => string;
  /** Where a link leads, or nothing for one within the document. */
  readonly addressOf: (id: string) => string;
};

const NOTHING_ELSE: References = { markOf: () => '', addressOf: () => '' };

type Writing = { texts: string[]; style: string; numbering: string };

/**
 * The paragraphs and tables of a Word document. If one contains another, such as a text box, the outer one comes
 * first. A table within a table becomes text of the cell around it.
 */
export function readBody(
  document: string,
  { markOf, addressOf }: References = NOTHING_ELSE,
): (Paragraph | Table)[] {
  const parts: (Writing | { rows: Writing[][][] })[] = [];
  const open: Writing[] = [];
  let rows: Writing[][][] = [];
  let cell: Writing[] | undefined;
  let tables = 0;
  let skipped = 0;
  let isText = false;
  let link = { address: '', from: 0 };

  readXml(document, {
    open: (name, attributes) => {
      if (SKIPPED.has(name)) skipped += 1;
      if (skipped > 0) return;
      const paragraph = open.at(-1);
      const character = CHARACTERS.get(name);
      if (character) paragraph?.texts.push(character);
      else if (name === 't') isText = true;
      else if (name.endsWith('noteReference'))
        paragraph?.texts.push(markOf(name, idOf(attributes) ?? ''));
      else if (name === 'hyperlink') {
        link = { address: addressOf(idOf(attributes) ?? ''), from: paragraph?.texts.length ?? 0 };
      } else if (name === 'p') {
        const begun = { texts: [], style: '', numbering: '' };
        open.push(begun);
        if (tables === 0) parts.push(begun);
        else cell?.push(begun);
      } else if (name === 'pStyle' && paragraph) paragraph.style = valOf(attributes) ?? '';
      else if (name === 'numId' && paragraph) paragraph.numbering = valOf(attributes) ?? '';
      else if (name === 'tbl') {
        tables += 1;
        if (tables > 1) return;
        rows = [];
        parts.push({ rows });
      } else if (tables === 1 && name === 'tr') rows.push([]);
      else if (tables === 1 && name === 'tc') {
        cell = [];
        rows.at(-1)?.push(cell);
      } else if (tables === 1 && name === 'gridSpan') {
        const columns = Math.min(Number(valOf(attributes)) || 1, MOST_COLUMNS);
        for (let more = 1; more < columns; more++) rows.at(-1)?.push([]);
      }
    },
    close: (name) => {
      if (SKIPPED.has(name)) skipped -= 1;
      if (skipped > 0) return;
      if (name === 't') isText = false;
      else if (name === 'hyperlink') open.at(-1)?.texts.push(shownAddress(link, open.at(-1)));
      else if (name === 'p') open.pop();
      else if (name === 'tbl') tables = Math.max(0, tables - 1);
    },
    text: (text) => {
      if (isText && skipped === 0) open.at(-1)?.texts.push(text);
    },
  });
  return parts.map((part) =>
    'rows' in part
      ? { rows: part.rows.map((cells) => cells.map(cellText)) }
      : { text: paragraphText(part), style: part.style, numbering: part.numbering },
  );
}

/** The address of a link, unless the text already shows it. */
function shownAddress(link: { address: string; from: number }, paragraph: Writing | undefined) {
  const words = paragraph?.texts.slice(link.from).join('').trim() ?? '';
  const address = link.address.replace(/^mailto:/i, '');
  return words === '' || address === '' || address.includes(words) ? '' : ` (${address})`;
}

function paragraphText({ texts }: Writing): string {
  const lines = texts.join('').split('\n');
  return lines
    .map((line) => line.trimEnd())
    .join('\n')
    .trim();
}

const cellText = (paragraphs: readonly Writing[]) =>
  paragraphs
    .map(paragraphText)
    .filter((text) => text !== '')
    .join('\n');
