import type { ImportDoc, ImportNode, ImportSource } from '@/import/importDoc';
import { plainHeadings } from './plainHeadings';
import { plainMarkdown } from './plainMarkdown';

const HEADING = /^(#{1,3})\s+(.*)$/;
const CHECKBOX_ITEM = /^(?:[-*]\s*)?(\[[ xX]\]|[☐☑☒✅✔✓][\uFE0E\uFE0F]?)(?:\s+(.*))?$/;
const BULLET_ITEM = /^[-*•·◦▪]\s+(.*)$/;
const NUMBERED_ITEM = /^(\d{1,3})[.)]\s+(.*)$/;
/** '\\# 12 chairs' is no heading. */
const ESCAPED = /^\\(?=#)/;
const FENCE = /^(?:```|~~~)/;
const RULE = /^([-*_])(?:\s*\1){2,}$/;
const TICKED = /[xX☑☒✅✔✓]/;
const SEPARATOR_CELL = /^:?-{2,}:?$/;

type Item = {
  readonly text: string;
  readonly ordered: boolean;
  readonly done: boolean;
  readonly number?: number;
};

type Paragraph = { readonly type: 'para'; readonly lines: string[] };

/** Lines of one kind. A line of another kind begins the next block. */
type Block =
  | Paragraph
  | {
      readonly type: 'list';
      readonly ordered: boolean;
      readonly items: string[];
      readonly from?: number;
      readonly done: boolean[];
    }
  | { readonly type: 'table'; readonly rows: string[][] };

/** Reads plain text, or Markdown, where only "#" makes a heading. */
export function parseText(
  text: string,
  source: ImportSource,
  { markdown = false }: { readonly markdown?: boolean } = {},
): ImportDoc {
  const written = text.replace(/\r\n?/g, '\n').replaceAll('\u00a0', ' ');
  const lines = (markdown ? plainMarkdown(written) : written).split('\n');
  const headings = markdown ? null : plainHeadings(lines, source.name);
  let isCode = false;
  const nodes: ImportNode[] = [];
  let block: Block | undefined;

  const begin = <B extends Block | undefined>(next: B): B => {
    if (block) nodes.push(nodeOf(block));
    block = next;
    return next;
  };

  for (const [at, untrimmed] of lines.entries()) {
    const line = untrimmed.trim();
    const isFence = markdown && FENCE.test(line);
    if (isFence) isCode = !isCode;
    if (line === '' || isFence) {
      begin(undefined);
      continue;
    }
    if (isCode) {
      const para = block?.type === 'para' ? block : begin({ type: 'para', lines: [] });
      para.lines.push(untrimmed.trimEnd());
      continue;
    }
    const above = lines[at - 1]?.trim() ?? '';
    const last = block ?? nodes.at(-1);
    if (isUnderline(line, above, markdown) && (last?.type === 'heading' || isOneLine(last))) {
      if (block && isOneLine(block)) {
        const [text = ''] = block.lines;
        block = undefined;
        nodes.push({ type: 'heading', level: line.startsWith('=') ? 1 : 2, text });
      }
      continue;
    }
    if (markdown && RULE.test(line)) {
      begin(undefined);
      continue;
    }
    const cells = tableCells(line);
    if (cells) {
      if (cells.every((cell) => SEPARATOR_CELL.test(cell))) continue;
      const table = block?.type === 'table' ? block : begin({ type: 'table', rows: [] });
      table.rows.push(cells);
      continue;
    }
    const heading = markdownHeading(line);
    if (heading) {
      begin(undefined);
      nodes.push(heading);
      continue;
    }
    const item = itemOf(line);
    if (item) {
      const { ordered, number: from = 1 } = item;
      const list =
        block?.type === 'list' && block.ordered === ordered
          ? block
          : begin({ type: 'list', ordered, items: [], ...(from > 1 && { from }), done: [] });
      list.items.push(item.text);
      list.done.push(item.done);
      continue;
    }
    // The rest of an item that was too long for its line.
    if (block?.type === 'list' && (markdown || /^\s{2}|^\t/.test(untrimmed))) {
      block.items.push(`${block.items.pop()} ${line}`.trim());
      continue;
    }
    if (headings?.has(at)) {
      begin(undefined);
      nodes.push({ type: 'heading', level: 2, text: line.replace(/:$/, '') });
      continue;
    }
    const para = block?.type === 'para' ? block : begin({ type: 'para', lines: [] });
    para.lines.push(line.replace(ESCAPED, ''));
  }
  begin(undefined);
  return { source, nodes };
}

/**
 * Whether a line underlines a heading, in Markdown or in an e-mail. There, a much shorter line of dashes is a
 * separator.
 */
const isUnderline = (line: string, above: string, markdown: boolean): boolean =>
  above !== '' &&
  /^(?:=+|-+)$/.test(line) &&
  line.length >= (markdown ? 3 : Math.max(4, 0.8 * above.length));

const isOneLine = (block: Block | ImportNode | undefined): block is Paragraph =>
  block?.type === 'para' && 'lines' in block && block.lines.length === 1;

function nodeOf(block: Block): ImportNode {
  return block.type === 'para' ? { type: 'para', text: block.lines.join('\n') } : block;
}

function tableCells(line: string): string[] | undefined {
  if (line.length < 2 || !line.startsWith('|') || !line.endsWith('|')) return undefined;
  return line
    .slice(1, -1)
    .split(/(?<!\\)\|/)
    .map((cell) => cell.replaceAll('\\|', '|').trim());
}

function markdownHeading(line: string): ImportNode | undefined {
  const [, marks, rest] = HEADING.exec(line) ?? [];
  if (!marks || !rest) return undefined;
  let end = rest.length;
  while (end > 0 && /[#\s]/.test(rest.charAt(end - 1))) end -= 1;
  return end === 0 ? undefined : { type: 'heading', level: marks.length, text: rest.slice(0, end) };
}

function itemOf(line: string): Item | undefined {
  const [, box, task = ''] = CHECKBOX_ITEM.exec(line) ?? [];
  if (box) return { text: task, ordered: false, done: TICKED.test(box) };
  const [, point] = BULLET_ITEM.exec(line) ?? [];
  if (point) return { text: point, ordered: false, done: false };
  const [, number, step] = NUMBERED_ITEM.exec(line) ?? [];
  return step ? { text: step, ordered: true, done: false, number: Number(number) } : undefined;
}
