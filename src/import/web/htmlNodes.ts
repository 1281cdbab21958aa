import type { ImportNode } from '@/import/importDoc';
import { elementsIn, tagsIn } from './markup';
import { textOf } from './textOf';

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

/** The headings, lists, tables and paragraphs of a page. */
export function htmlNodes(html: string): ImportNode[] {
  const nodes: ImportNode[] = [];
  for (const { name, content } of elementsIn(html, (tag) => BLOCKS.has(tag.name), endsIn(html))) {
    const node = nodeOf(name, content);
    if (node) nodes.push(node);
  }
  return nodes;
}

function nodeOf(name: string, content: string): ImportNode | undefined {
  if (name === 'ul' || name === 'ol') {
    const items = piecesAt(content, ['li'])
      .map(textOf)
      .filter((item) => item !== '');
    return items.length > 0 ? { type: 'list', ordered: name === 'ol', items } : undefined;
  }
  if (name === 'table') {
    const rows = rowsOf(content);
    return rows.length > 0 ? { type: 'table', rows } : undefined;
  }
  const text = textOf(content);
  const level = HEADINGS.get(name);
  if (text === '') return undefined;
  return level ? { type: 'heading', level, text } : { type: 'para', text };
}

function rowsOf(table: string): string[][] {
  const rows = piecesAt(table, ['tr']).map((row) => piecesAt(row, ['td', 'th']).map(textOf));
  return rows.filter((cells) => cells.some((cell) => cell !== ''));
}

/** What begins with each of these tags, up to the next one. Few pages close them all. */
function piecesAt(html: string, names: readonly string[]): string[] {
  const pieces: string[] = [];
  let begin: number | undefined;
  for (const { name, start } of tagsIn(html)) {
    if (!names.includes(name)) continue;
    if (begin !== undefined) pieces.push(html.slice(begin, start));
    begin = start;
  }
  return begin === undefined ? pieces : [...pieces, html.slice(begin)];
}

/**
 * Where blocks end that don't end at the first closing tag of their name: those that hold another of
 * their kind, and paragraphs after the last one that is closed. Those end where the next block begins.
 */
function endsIn(html: string): Map<number, number> {
  const ends = new Map<number, number>();
  const open = new Map([...NESTING].map((name): [string, number[]] => [name, []]));
  let unclosed: number[] = [];
  for (const { name, start } of tagsIn(html)) {
    if (name === '/p') unclosed = [];
    else if (BLOCKS.has(name)) unclosed.push(start);
    if (name.startsWith('/')) {
      const begin = open.get(name.slice(1))?.pop();
      if (begin !== undefined) ends.set(begin, start);
    } else {
      open.get(name)?.push(start);
    }
  }
  for (const [at, start] of unclosed.entries()) {
    const isParagraph = /^<p(?![a-z])/i.test(html.slice(start, start + 3));
    if (isParagraph) ends.set(start, unclosed[at + 1] ?? html.length);
  }
  return ends;
}
