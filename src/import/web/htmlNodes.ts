import type { ImportNode } from '@/import/importDoc';
import { asOneLine } from '@/import/text/asOneLine';
import { htmlText } from './htmlText';
import { attributeOf, elementsIn, isInline, ownEnds, piecesAt, tagsIn } from './markup';
import { tableRows } from './tableRows';

const HEADINGS = new Map([
  ['h1', 1],
  ['h2', 1],
  ['h3', 2],
  ['h4', 3],
  ['h5', 3],
  ['h6', 3],
]);
const NESTING = new Set(['ul', 'ol', 'table', 'blockquote', 'dl']);
const BLOCKS = new Set([...HEADINGS.keys(), ...NESTING, 'p', 'pre']);

const LINK_SIGN_RE = /^[¶§#🔗]$/u;
/** Text outside of blocks is only kept from this length on. Shorter ones are buttons and menus. */
const A_SENTENCE = 60;

/** The headings, lists, tables and paragraphs of a page. Also works for pages made only of `div` elements. */
export function htmlNodes(html: string): ImportNode[] {
  const nodes: (ImportNode & { isLoose?: true })[] = [];
  const read = { inBlocks: 0, loose: 0 };
  const addLoose = (between: string) => {
    for (const text of boxesOf(between)) {
      read.loose += text.length;
      nodes.push({ type: 'para', text, isLoose: true });
    }
  };
  let end = 0;
  for (const element of elementsIn(html, (tag) => BLOCKS.has(tag.name), endsIn(html))) {
    addLoose(html.slice(end, element.start));
    end = element.end;
    const node = nodeOf(element.name, element.content);
    if (!node) continue;
    read.inBlocks += lettersIn(node);
    nodes.push(node);
  }
  addLoose(html.slice(end));
  const isBuiltOfBoxes = read.loose > 2 * read.inBlocks;
  return nodes
    .filter((node) => isBuiltOfBoxes || !node.isLoose || isSentence(node))
    .map(({ isLoose, ...node }) => node);
}

function lettersIn(node: ImportNode): number {
  if (node.type === 'list') return node.items.join('').length;
  return node.type === 'table' ? node.rows.flat().join('').length : node.text.length;
}

const isSentence = (node: ImportNode) => node.type === 'para' && node.text.length >= A_SENTENCE;

/** The texts between tags that begin a new line, without menus. */
const boxesOf = (html: string): string[] =>
  linesIn(html)
    .filter((line) => !isMenu(line))
    .map(htmlText)
    .filter((text) => text !== '');

/** The HTML between tags that begin a new line. */
function linesIn(html: string): string[] {
  const lines: string[] = [];
  let end = 0;
  let isSeenAsWritten = false;
  const addUntil = (start: number) => {
    const line = html.slice(end, start);
    lines.push(isSeenAsWritten ? line : asOneLine(line));
  };
  for (const tag of tagsIn(html)) {
    if (isInline(tag)) continue;
    addUntil(tag.start);
    end = tag.end;
    isSeenAsWritten = tag.name === 'pre';
  }
  addUntil(html.length);
  return lines;
}

const seenText = (html: string): string =>
  linesIn(html)
    .map(htmlText)
    .filter((line) => line !== '')
    .join('\n');

/** Whether most of the text is links. */
export function isMenu(html: string): boolean {
  if (!html.includes('<')) return false;
  const links = [...elementsIn(html, ({ name }) => name === 'a')];
  const linked = links.reduce((letters, { content }) => letters + htmlText(content).length, 0);
  return 2 * linked > htmlText(html).length;
}

function nodeOf(name: string, content: string): ImportNode | undefined {
  if (name === 'ul' || name === 'ol') {
    const rows = piecesAt(content, ['li'])
      .map((item) => ({ text: seenText(item), done: tickIn(item) }))
      .filter(({ text }) => text !== '');
    if (rows.length === 0) return undefined;
    const items = rows.map(({ text }) => text);
    const done = rows.map((row) => row.done === true);
    const hasBoxes = rows.some((row) => row.done !== undefined);
    return { type: 'list', ordered: name === 'ol', items, ...(hasBoxes && { done }) };
  }
  if (name === 'table') {
    const rows = tableRows(content, seenText);
    return rows.length > 0 ? { type: 'table', rows } : undefined;
  }
  const level = HEADINGS.get(name);
  const seen = level ? withoutOwnLink(content) : content;
  const text = name === 'pre' ? htmlText(seen) : seenText(seen);
  if (text === '') return undefined;
  return level ? { type: 'heading', level, text } : { type: 'para', text };
}

/** Whether an item's checkbox is ticked. Undefined for an item without one. */
function tickIn(item: string): boolean | undefined {
  if (!/checkbox/i.test(item)) return undefined;
  for (const tag of tagsIn(item)) {
    if (attributeOf(tag, 'role') === 'checkbox') return attributeOf(tag, 'aria-checked') === 'true';
    if (tag.name !== 'input' || attributeOf(tag, 'type').toLowerCase() !== 'checkbox') continue;
    const names = tag.attributes.replace(/"[^"]*"|'[^']*'/g, '""');
    return /(?:^|\s|")checked(?![\w-])/i.test(names);
  }
  return undefined;
}

/** Removes a heading's link to itself, which pages only show on hover. */
function withoutOwnLink(heading: string): string {
  const links = [...elementsIn(heading, ({ name }) => name === 'a')];
  const own = links.find(({ content }) => LINK_SIGN_RE.test(htmlText(content)));
  return own ? heading.slice(0, own.start) + heading.slice(own.end) : heading;
}

/**
 * The ends of blocks that don't end at the first closing tag of their name: blocks that contain others of the same
 * name, and paragraphs without a closing tag. Those end where the next block begins.
 */
function endsIn(html: string): Map<number, number> {
  const ends = ownEnds(html, NESTING);
  let unclosed: number[] = [];
  for (const { name, start } of tagsIn(html)) {
    if (name === '/p') unclosed = [];
    else if (BLOCKS.has(name)) unclosed.push(start);
  }
  for (const [at, start] of unclosed.entries()) {
    const isParagraph = /^<p(?![a-z])/i.test(html.slice(start, start + 3));
    if (isParagraph) ends.set(start, unclosed[at + 1] ?? html.length);
  }
  return ends;
}
