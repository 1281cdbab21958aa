// Text in the browser's document, counted as the user sees it: by its characters, whatever elements
// they stand in. Each block in it is a line.

import type { TextSelection } from '@/model/text/inlineEdits';

/** A point of the document, as its own functions take it. */
type Point = readonly [container: Node, offset: number];

export function* nodesIn(root: Node): Generator<Node> {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) yield node;
}

/** Whether a line begins with this node. A break at the end of a line only holds an empty one open. */
const breaksLine = (node: Node) =>
  node.nodeName === 'DIV'
    ? node.previousSibling !== null
    : node.nodeName === 'BR' && node.nextSibling !== null;

export function readText(root: Node): string {
  let text = '';
  for (const node of nodesIn(root)) {
    if (node instanceof Text) text += node.data;
    else if (breaksLine(node)) text += '\n';
  }
  return text;
}

const lengthOf = (node: Node) => (node instanceof Text ? node.length : Number(breaksLine(node)));

function charactersBefore(root: Node, [container, offset]: Point): number {
  const inText = container instanceof Text;
  const next = inText ? container : (container.childNodes[offset] ?? nodeAfter(container, root));
  let length = inText ? offset : 0;
  for (const node of nodesIn(root)) {
    if (node === next) break;
    length += lengthOf(node);
  }
  return length;
}

function nodeAfter(node: Node, root: Node): Node | null {
  if (node === root || !node.parentNode) return null;
  return node.nextSibling ?? nodeAfter(node.parentNode, root);
}

/** The point at an offset. Between two pieces of a line it belongs to the earlier one. */
function pointAt(root: Node, offset: number): Point {
  let left = offset;
  let point: Point = [root, 0];
  for (const node of nodesIn(root)) {
    const length = lengthOf(node);
    if (node instanceof Text) {
      if (left <= length) return [node, left];
      point = [node, length];
    } else {
      if (length > left) return point;
      if (node.nodeName === 'DIV') point = [node, 0];
    }
    left -= length;
  }
  return point;
}

/** What is selected in the element, or null while the selection lies elsewhere. */
export function readSelection(root: Node): TextSelection | null {
  const selection = document.getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0) : null;
  if (!range || !root.contains(range.startContainer) || !root.contains(range.endContainer)) {
    return null;
  }
  const start = charactersBefore(root, [range.startContainer, range.startOffset]);
  const end = range.collapsed
    ? start
    : charactersBefore(root, [range.endContainer, range.endOffset]);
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
  return point && root.contains(point[0]) ? charactersBefore(root, point) : null;
}

function caretPointAt(x: number, y: number): Point | null {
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
  const [container, place] = pointAt(root, offset);
  const range = document.createRange();
  range.setStart(container, place);
  const boxes = range.getClientRects();
  // In an empty line the caret has no box of its own: the line has one.
  const line = container instanceof HTMLElement ? container : root;
  return boxes[boxes.length - 1] ?? line.getBoundingClientRect();
}
