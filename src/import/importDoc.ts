// The format into which every file, link or scan is converted, before notes are made from it.

export type ImportSourceType =
  'pdf' | 'docx' | 'xlsx' | 'csv' | 'markdown' | 'text' | 'scan' | 'link';

export type ImportSource = {
  readonly type: ImportSourceType;
  /** What the review calls it: the file's name, or the host of a web page. */
  readonly name: string;
  readonly url?: string;
  /** Pages of a document, or sheets of a workbook. */
  readonly pages?: number;
};

export type ImportNode =
  | { readonly type: 'heading'; readonly level: number; readonly text: string }
  | { readonly type: 'para'; readonly text: string }
  | {
      readonly type: 'list';
      readonly ordered: boolean;
      readonly items: readonly string[];
      /** The number of the first item, where that isn't 1: a list may go on below a paragraph. */
      readonly from?: number;
      /** Whether each item is ticked, where the reader knows of ticks. */
      readonly done?: readonly boolean[];
    }
  | {
      readonly type: 'table';
      /** The cells of each row. Rows may differ in length. */
      readonly rows: readonly (readonly string[])[];
      readonly name?: string;
    };

export type ImportRecipe = {
  readonly name: string;
  readonly ingredients: readonly string[];
  readonly steps: readonly string[];
  readonly author?: string;
  readonly site?: string;
  readonly yield?: string;
  readonly totalTime?: string;
};

export type ImportDoc = {
  readonly source: ImportSource;
  /** The title that the source itself declares, if it does. */
  readonly title?: string;
  readonly nodes: readonly ImportNode[];
  /** Whether the file has pictures, too. Only its text is read. */
  readonly hasPictures?: boolean;
  /** Headers and footers, such as the sender's address. */
  readonly margins?: readonly string[];
  /** What the user wrote next to the link. */
  readonly remark?: string;
  readonly recipe?: ImportRecipe;
};

/** An error with a message for the user. */
export class ImportError extends Error {
  override name = 'ImportError';
}

/** The document as plain lines, none of them empty. Ticked lists have boxes, as in Markdown. */
export function docLines({ title = '', nodes }: ImportDoc): readonly string[] {
  const lines = [title, ...nodes.flatMap(nodeLines)];
  return lines.map((line) => line.trim()).filter((line) => line !== '');
}

function nodeLines(node: ImportNode): readonly string[] {
  if (node.type === 'list') {
    const { items, done = [] } = node;
    if (!done.includes(true)) return items;
    return items.map((item, index) => item && `- [${done[index] ? 'x' : ' '}] ${item}`);
  }
  if (node.type === 'table') {
    return node.rows.map((row) => row.filter((cell) => cell.trim() !== '').join(' · '));
  }
  return node.text.split('\n');
}
