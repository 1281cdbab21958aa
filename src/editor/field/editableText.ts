// The inside of an editable element: one block for each line, so that the browser lays out only the
// line that is typed in, with text for plain words and an element for each styled piece. The browser
// edits all this as it likes, which keeps input methods, corrections and dictation whole; only what
// then differs from the wanted pieces is rendered again.

import { fromSpans, type InlineStyle, type Span } from '@/model/text/inlineMarks';
import { nodesIn, readSelection, readText, select } from './domText';
import type { Piece } from './pieces';

export type Paint = (element: HTMLElement, style: InlineStyle) => void;

type Line = readonly Piece[];

function splitIntoLines(pieces: readonly Piece[]): readonly Line[] {
  const lines: Piece[][] = [[]];
  for (const { text, style } of pieces) {
    text.split('\n').forEach((words, index) => {
      if (index > 0) lines.push([]);
      if (words) lines.at(-1)?.push({ text: words, style });
    });
  }
  return lines;
}

/**
 * Makes the element show the pieces, and returns whether that changed anything. The caret keeps its
 * place in the text.
 */
export function showPieces(root: HTMLElement, pieces: readonly Piece[], paint: Paint): boolean {
  const lines = splitIntoLines(pieces);
  const blocks = [...root.childNodes];
  const start = countWhile(lines, (line, index) => showsLine(blocks[index], line));
  if (start === lines.length && start === blocks.length) return false;

  const most = Math.min(lines.length, blocks.length) - start;
  const end = countWhile(
    lines.toReversed(),
    (line, index) => index < most && showsLine(blocks.at(-1 - index), line),
  );
  keepCaret(root, () => {
    const next = blocks[blocks.length - end] ?? null;
    for (const block of blocks.slice(start, blocks.length - end)) block.remove();
    for (const line of lines.slice(start, lines.length - end)) {
      root.insertBefore(makeLine(line, paint), next);
    }
  });
  return true;
}

function countWhile<T>(list: readonly T[], holds: (item: T, index: number) => boolean): number {
  const end = list.findIndex((item, index) => !holds(item, index));
  return end === -1 ? list.length : end;
}

function showsLine(block: Node | undefined, line: Line): boolean {
  if (block?.nodeName !== 'DIV') return false;
  const { childNodes } = block;
  if (line.length === 0) return childNodes.length === 1 && block.firstChild?.nodeName === 'BR';
  return (
    childNodes.length === line.length &&
    line.every(({ text, style }, index) => {
      const node = childNodes[index];
      return styleOf(node) === style && node?.textContent === text;
    })
  );
}

/**
 * A copied text with the markers of its styles, so that words keep them when they are cut and pasted elsewhere.
 * `html` is the same text as the browser has copied it, with the elements that `makeLine` renders. HTML from other
 * applications lacks their `data-style`, so that such a text is returned unchanged.
 */
export function withStyles(text: string, html: string): string {
  if (!html.includes('data-style')) return text;
  const spans: Span[] = [];
  let end = 0;
  for (const node of nodesIn(new DOMParser().parseFromString(html, 'text/html').body)) {
    if (!(node instanceof Text)) continue;
    const start = text.indexOf(node.data, end);
    if (start === -1) return text;
    // Between two lines.
    spans.push({ text: text.slice(end, start) });
    end = start + node.length;
    const style = styleOf(node.parentNode) as InlineStyle | undefined;
    spans.push({ text: node.data, style });
  }
  return fromSpans([...spans, { text: text.slice(end) }].filter((span) => span.text));
}

const styleOf = (node: Node | null | undefined) =>
  node instanceof HTMLElement ? node.dataset.style : undefined;

function makeLine(line: Line, paint: Paint): HTMLElement {
  const block = document.createElement('div');
  if (line.length === 0) block.append(document.createElement('br'));
  for (const { text, style } of line) {
    if (!style) {
      block.append(text);
      continue;
    }
    const element = document.createElement('span');
    element.dataset.style = style;
    element.textContent = text;
    paint(element, style);
    block.append(element);
  }
  return block;
}

/**
 * Runs a change and then restores the caret: at its offset if the text before it stayed the same,
 * else in front of the same following text.
 */
function keepCaret(root: HTMLElement, change: () => void): void {
  const selection = document.activeElement === root ? readSelection(root) : null;
  const before = selection ? readText(root) : '';
  change();
  if (!selection) return;
  const after = readText(root);
  const move = (offset: number) =>
    after.startsWith(before.slice(0, offset))
      ? offset
      : Math.max(0, after.length - (before.length - offset));
  select(root, { start: move(selection.start), end: move(selection.end) });
}
