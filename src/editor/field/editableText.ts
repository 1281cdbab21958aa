// The inside of an editable element. Its children are kept flat: a text node for plain text, one
// element for each styled piece. The browser edits them as it likes, which keeps input methods,
// corrections and dictation whole; only what then differs from the wanted pieces is drawn anew.

import type { InlineStyle } from '@/model/inlineMarks';
import { isFiller, readSelection, readText, select } from './domText';
import type { Piece } from './pieces';

export type Paint = (element: HTMLElement, style: InlineStyle) => void;

/** Makes the element show the pieces. The caret keeps its place in the text. */
export function showPieces(root: HTMLElement, pieces: readonly Piece[], paint: Paint): void {
  const nodes = [...root.childNodes].filter((node) => !isFiller(node));
  const start = countWhile(pieces, (piece, index) => shows(nodes[index], piece));
  if (start < Math.max(pieces.length, nodes.length)) {
    const most = Math.min(pieces.length, nodes.length) - start;
    const end = countWhile(
      pieces.toReversed(),
      (piece, index) => index < most && shows(nodes.at(-1 - index), piece),
    );
    keepingCaret(root, () => {
      const fresh = pieces.slice(start, pieces.length - end).map((piece) => makeNode(piece, paint));
      const next = nodes[nodes.length - end] ?? (isFiller(root.lastChild) ? root.lastChild : null);
      for (const node of nodes.slice(start, nodes.length - end)) node.remove();
      for (const node of fresh) root.insertBefore(node, next);
    });
  }
  const last = pieces.at(-1)?.text ?? '\n';
  if (last.endsWith('\n') && !isFiller(root.lastChild)) root.append(document.createElement('br'));
}

function countWhile<T>(list: readonly T[], holds: (item: T, index: number) => boolean): number {
  const end = list.findIndex((item, index) => !holds(item, index));
  return end === -1 ? list.length : end;
}

function shows(node: Node | undefined, { text, style }: Piece): boolean {
  const shown = node instanceof HTMLElement ? node.dataset.style : undefined;
  return node !== undefined && shown === style && node.textContent === text;
}

function makeNode({ text, style }: Piece, paint: Paint): Node {
  if (!style) return document.createTextNode(text);
  const element = document.createElement('span');
  element.dataset.style = style;
  element.textContent = text;
  paint(element, style);
  return element;
}

/** What follows the caret still follows it after the change, and else what was before it. */
function keepingCaret(root: HTMLElement, change: () => void): void {
  const selection = readSelection(root);
  const before = selection && readText(root);
  change();
  if (!selection || before === null) return;
  const after = readText(root);
  const move = (offset: number) =>
    after.startsWith(before.slice(0, offset))
      ? offset
      : Math.max(0, after.length - (before.length - offset));
  select(root, { start: move(selection.start), end: move(selection.end) });
}
