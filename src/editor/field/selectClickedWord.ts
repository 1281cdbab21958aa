import { ignoreClick } from '@/platform/ignoreClick';

let first: MouseEvent | null = null;
let focusBefore: Element | null = null;
let isTouch = false;

/** How far the mouse moves at most during a double click. */
const STILL = 5;

/** Browsers also count taps of a finger in different places as a double click. */
const isSamePlace = (a: MouseEvent, b: MouseEvent) =>
  Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY) <= STILL;

/**
 * Selects the word that the user double-clicks to write there, although the first click has moved it: the column
 * scrolls if the caret would be behind the writing bar, and the second click hits something else.
 */
function selectClickedWord(event: MouseEvent): void {
  const field = document.activeElement;
  if (event.detail < 2 || !first || !isSamePlace(first, event)) {
    first = event;
    focusBefore = field;
    return;
  }
  // Two quick taps count as a double click even if they are far apart, such as on a word and then on Done.
  if (isTouch) return;
  const isOpened = field !== focusBefore && field instanceof HTMLElement && field.isContentEditable;
  const selection = document.getSelection();
  // A button pressed several times, such as Undo, moves the focus too.
  if (!isOpened || event.target === first.target || !selection?.rangeCount) return;
  const caret = selection.getRangeAt(0).getBoundingClientRect();
  if (field.contains(event.target as Node) && isBeside(caret, event.clientY)) return;

  event.preventDefault();
  event.stopImmediatePropagation();
  ignoreClick();
  if (event.detail > 2) {
    selection.selectAllChildren(field);
  } else {
    // The caret may be right before the word.
    selection.modify('move', 'forward', 'character');
    selection.modify('move', 'backward', 'word');
    selection.modify('extend', 'forward', 'word');
  }
}

const isBeside = ({ top, bottom }: DOMRect, y: number) => top <= y && y <= bottom;

document.addEventListener('mousedown', selectClickedWord, { capture: true });
document.addEventListener(
  'pointerdown',
  ({ pointerType }) => {
    isTouch = pointerType === 'touch';
  },
  { capture: true },
);
