import { boxOf } from '@/model/notes/shareText';
import { isSeen, screenInFront } from '../keyboard/screenInFront';

const ROW = '[role="row"], [role="listitem"], [role="note"]';
const TEXT = '[dir="auto"]';
/** Drawings and a note's buttons aren't copied. A telephone number in a table is a button, too, but is copied. */
const NO_WORDS = '[role="img"], [data-note] button:not([role="row"] *)';
const BOX = '[role="checkbox"]';
const ROW_WITH_BOX = `:has(> ${BOX})`;
/** The count of a tally row. */
const COUNT = '[role="slider"]';
/** A row's bullet or number, which is a separate text before the row's own. */
const MARK_RE = /^\n?\u200f?(?:•|\d+\.)$/;

/**
 * Copies a selection outside of text fields as plain text. The browser would put each cell of a table on a line of its
 * own, and include checkboxes, buttons and the colours of a dark screen.
 */
export function copyWords(): void {
  const { dataset } = document.documentElement;
  document.addEventListener('keydown', ({ key, ctrlKey, metaKey }) => {
    if (/^a$/i.test(key) && (ctrlKey || metaKey)) dataset.selectsAll = '';
    else if (CHANGES_SELECTION.test(key)) delete dataset.selectsAll;
  });
  document.addEventListener('pointerdown', () => delete dataset.selectsAll, { capture: true });
  document.addEventListener('copy', (event) => {
    const selection = document.getSelection();
    if (selection?.type !== 'Range') return;
    const range = selection.getRangeAt(0);
    if (isInField(event.target as Element, range)) return;
    const screen = screenInFront();
    const isWhole = screen && 'selectsAll' in dataset;
    const text = textToCopy(isWhole ? contentsOf(screen) : withFirstMark(range), screen);
    if (!text) return;
    event.clipboardData?.setData('text/plain', text);
    event.preventDefault();
  });
}

const CHANGES_SELECTION = /^(Arrow|Home|End|Page)/;

/** What "Select All" selects on a screen. Chrome's own range may begin and end in a tab behind it. */
function contentsOf(screen: HTMLElement): Range {
  const range = document.createRange();
  range.selectNodeContents(screen);
  return range;
}

/**
 * Several rows are selected from the first letter of the first row, after its mark. Adds that mark, so that all rows
 * are copied alike.
 */
function withFirstMark(range: Range): Range {
  const { startContainer: start, startOffset, endContainer } = range;
  if (!(start instanceof Text) || startOffset > 0) return range;
  const line = lineAround(start);
  if (line.contains(endContainer) || !line.textContent?.startsWith(start.data)) return range;
  const first = line.closest(ROW_WITH_BOX) ?? markBefore(start);
  if (!first) return range;
  const whole = range.cloneRange();
  whole.setStartBefore(first);
  return whole;
}

function markBefore(text: Text): Node | null {
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  walker.currentNode = text;
  const before = walker.previousNode() as Text | null;
  return before && MARK_RE.test(before.data) ? before : null;
}

/** The event's target is where the selection begins, which may be a field that is only a part of it. */
const isInField = (target: Element, { commonAncestorContainer }: Range) =>
  target.matches('input, textarea') ||
  target.closest('[contenteditable]')?.contains(commonAncestorContainer) === true;

/** A line for each row and text, tabs between the cells of a row, and an empty line between two notes. */
function textToCopy(range: Range, screen: HTMLElement | undefined): string {
  const texts = textsIn(range.commonAncestorContainer, range);
  // A selection by mouse may reach into the sidebar or the tab bar.
  const onScreen = texts.filter((text) => screen?.contains(text));
  const said: string[] = [];
  let last: Element | null = null;
  for (const line of new Set((onScreen.length > 0 ? onScreen : texts).map(lineAround))) {
    const note = line.closest('[data-note]');
    const words = selectedParts(line, range)
      .map((part, index, parts) => {
        const texts = textsIn(part, range).map((text) => selectedIn(text, range));
        return gapBefore(part, parts[index - 1]) + texts.join('');
      })
      .join('');
    const marked = boxBefore(line, range) + words;
    if (MARK_RE.test(said.at(-1) ?? '')) said.push(`${said.pop()} ${words}`);
    else if (note === last && line.closest(COUNT)) said.push(`${said.pop()}: ${words}`);
    else said.push(note === last || said.length === 0 ? marked : `\n${marked}`);
    last = note;
  }
  return said.join('\n').trimEnd();
}

/** The box before a checklist item, with its tick. None if only the item's words are selected. */
function boxBefore(line: Element, range: Range): string {
  const box = line.closest(ROW_WITH_BOX)?.querySelector(BOX);
  if (!box || !range.intersectsNode(box)) return '';
  return `${boxOf(box.ariaChecked === 'true')} `;
}

/** Separates two parts of a row: by a tab, or by a line break if the second is below, such as the author of a quote. */
function gapBefore(part: Element, before: Element | undefined): string {
  if (!before) return '';
  const isBelow = part.getBoundingClientRect().top >= before.getBoundingClientRect().bottom;
  return isBelow ? '\n' : '\t';
}

/** The row or text element that becomes one line of the copy. */
const lineAround = ({ parentElement: parent }: Text): Element =>
  (parent?.closest(ROW) ?? parent?.closest(TEXT) ?? parent) as Element;

/** The cells or texts of a line that are selected. */
function selectedParts(line: Element, range: Range): readonly Element[] {
  if (!line.matches(ROW)) return [line];
  // An empty cell keeps its place.
  return line.matches('[role="row"]')
    ? [...line.children].filter((cell) => range.intersectsNode(cell))
    : [...line.querySelectorAll(TEXT)].filter((part) => textsIn(part, range).length > 0);
}

/** The selected texts that may be copied. */
function textsIn(root: Node, range: Range): readonly Text[] {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const found: Text[] = [];
  if (root instanceof Text) found.push(root);
  while (walker.nextNode()) found.push(walker.currentNode as Text);
  return found.filter(
    (text) => selectedIn(text, range) !== '' && text.parentElement && isRead(text.parentElement),
  );
}

/** Whether a text belongs to the notes. Tips, end lines and similar texts have `userSelect: 'none'`. */
const isRead = (element: Element) =>
  !element.closest(NO_WORDS) &&
  !isCommand(element.closest(BUTTON)) &&
  isSeen(element) &&
  getComputedStyle(element).userSelect !== 'none';

const BUTTON = 'button:not([role="row"] *), [role="tab"]';

/** "New folder" is a command. A card that opens a page is a button too, but shows more than one text. */
const isCommand = (button: Element | null) => button?.querySelectorAll(TEXT).length === 1;

function selectedIn(text: Text, range: Range): string {
  if (!range.intersectsNode(text)) return '';
  const { startContainer, startOffset, endContainer, endOffset } = range;
  const end = text === endContainer ? endOffset : text.length;
  return text.data.slice(text === startContainer ? startOffset : 0, end);
}
