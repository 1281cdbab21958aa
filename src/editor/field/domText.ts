// Text in the browser's document, counted as the user sees it: by its characters, whatever elements
// they stand in.

import type { TextSelection } from '@/ui/useUI';

/** A line break at the end shows nothing by itself: it only holds the last line open. */
export const isFiller = (node: Node | null | undefined) =>
  node?.nodeName === 'BR' && !node.nextSibling;

const textOf = (node: Node) => {
  if (node instanceof Text) return node.data;
  return node.nodeName === 'BR' && !isFiller(node) ? '\n' : '';
};

function* nodesIn(root: Node): Generator<Node> {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) yield node;
}

export function readText(root: Node): string {
  let text = '';
  for (const node of nodesIn(root)) text += textOf(node);
  return text;
}

/** How many characters of the element stand before a point of the document. */
export function offsetOf(root: Node, container: Node, offset: number): number {
  const inText = container instanceof Text;
  const next = inText ? container : (container.childNodes[offset] ?? nodeAfter(container, root));
  let length = inText ? offset : 0;
  for (const node of nodesIn(root)) {
    if (node === next) break;
    length += textOf(node).length;
  }
  return length;
}

function nodeAfter(node: Node, root: Node): Node | null {
  if (node === root || !node.parentNode) return null;
  return node.nextSibling ?? nodeAfter(node.parentNode, root);
}

/** The document's point at an offset. Between two pieces it belongs to the earlier one. */
export function pointAt(root: Node, offset: number): [container: Node, offset: number] {
  let left = offset;
  let last: Text | null = null;
  for (const node of nodesIn(root)) {
    if (node instanceof Text) {
      if (left <= node.length) return [node, left];
      last = node;
    }
    left -= textOf(node).length;
  }
  return last ? [last, last.length] : [root, 0];
}

/** What is selected in the element, or null while the selection lies elsewhere. */
export function readSelection(root: Node): TextSelection | null {
  const selection = document.getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0) : null;
  if (!range || !root.contains(range.startContainer) || !root.contains(range.endContainer)) {
    return null;
  }
  const start = offsetOf(root, range.startContainer, range.startOffset);
  const end = range.collapsed ? start : offsetOf(root, range.endContainer, range.endOffset);
  return { start, end };
}

export function select(root: Node, { start, end }: TextSelection): void {
  const anchor = pointAt(root, start);
  const focus = start === end ? anchor : pointAt(root, end);
  document.getSelection()?.setBaseAndExtent(...anchor, ...focus);
}

/** The offset of the character under a point of the window, or null when no text is there. */
export function offsetAtPoint(root: Node, x: number, y: number): number | null {
  const point = caretPointAt(x, y);
  return point && root.contains(point[0]) ? offsetOf(root, ...point) : null;
}

function caretPointAt(x: number, y: number): [Node, number] | null {
  if ('caretPositionFromPoint' in document) {
    const position = document.caretPositionFromPoint(x, y);
    return position && [position.offsetNode, position.offset];
  }
  // Older browsers know it under another name.
  const range = (document as Document).caretRangeFromPoint(x, y);
  return range && [range.startContainer, range.startOffset];
}

/** Where the caret of an offset stands in the window. */
export function caretBox(root: HTMLElement, offset: number): DOMRect {
  const range = document.createRange();
  range.setStart(...pointAt(root, offset));
  range.collapse(true);
  // A caret in an empty line has no box of its own: the filler that holds the line open has one.
  const boxes = range.getClientRects();
  return boxes[boxes.length - 1] ?? (root.lastElementChild ?? root).getBoundingClientRect();
}
