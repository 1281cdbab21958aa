import { useUI } from '@/state/useUI';
import { caretBox, offsetAtPoint, readSelection, readText, select } from './domText';

/**
 * Moves the caret on to the next field when an arrow key would leave this one, as if the note were
 * one text. Up and down keep to the column.
 */
export function leaveByArrow(field: HTMLElement, event: KeyboardEvent): boolean {
  if (!event.key.startsWith('Arrow')) return false;
  if (event.shiftKey || event.altKey || event.ctrlKey || event.metaKey) return false;
  const caret = readSelection(field);
  if (!caret || caret.start !== caret.end) return false;
  const { length } = readText(field);
  switch (event.key) {
    case 'ArrowLeft':
    case 'ArrowRight':
      return event.key === onwards(field)
        ? caret.end === length && enter(inOrder(field, 1), 'start')
        : caret.start === 0 && enter(inOrder(field, -1), 'end');
    case 'ArrowUp': {
      const box = caretBox(field, caret.start);
      return middle(box) < caretBox(field, 0).bottom && enter(nearest(field, box, -1), box.x);
    }
    case 'ArrowDown': {
      const box = caretBox(field, caret.end);
      return middle(box) > caretBox(field, length).top && enter(nearest(field, box, 1), box.x);
    }
    default:
      return false;
  }
}

/**
 * The Delete key at the end of a row does what Backspace does at the start of the next one: it joins them, or removes
 * the next one if it is empty.
 */
export function deleteNextRow(field: HTMLElement): boolean {
  const next = inOrder(field, 1);
  const caret = readSelection(field);
  const isAtEnd = caret?.start === readText(field).length;
  if (!next || !isAtEnd || !isRow(field) || !isRow(next)) return false;
  enter(next, 'start');
  const inputType = 'deleteContentBackward';
  next.dispatchEvent(new InputEvent('beforeinput', { inputType, bubbles: true, cancelable: true }));
  // Joining or removing a row requests the focus. If the next row stays, such as the first one of another list, the
  // caret returns to this row.
  if (!useUI.getState().pendingFocus) enter(field, 'end');
  return true;
}

const isRow = ({ dataset }: HTMLElement) => dataset.field?.startsWith('item:');

/** The key that goes on in the text: left, where that is read from right to left. */
const onwards = (field: HTMLElement) =>
  getComputedStyle(field).direction === 'rtl' ? 'ArrowLeft' : 'ArrowRight';

const middle = (box: DOMRect) => (box.top + box.bottom) / 2;

/** The fields of the same note, as they stand in it. */
const fieldsAround = (field: HTMLElement) => [
  ...(field.closest('[data-writing]')?.querySelectorAll<HTMLElement>('[data-field]') ?? []),
];

function inOrder(field: HTMLElement, step: -1 | 1): HTMLElement | undefined {
  const fields = fieldsAround(field);
  return fields[fields.indexOf(field) + step];
}

/**
 * The nearest field above or below. Distance sideways counts more, so that the caret stays in its
 * column of a table or a timeline.
 */
function nearest(field: HTMLElement, { x }: DOMRect, step: -1 | 1): HTMLElement | undefined {
  const own = field.getBoundingClientRect();
  let found: HTMLElement | undefined;
  let least = Infinity;
  for (const other of fieldsAround(field)) {
    const box = other.getBoundingClientRect();
    const away = step === 1 ? box.top - own.bottom : own.top - box.bottom;
    const aside = Math.max(box.left - x, 0, x - box.right);
    if (other === field || away < -OVERLAP || away + 4 * aside >= least) continue;
    found = other;
    least = away + 4 * aside;
  }
  return found;
}

/** Lines of neighbouring fields may touch and reach a little into each other. */
const OVERLAP = 4;

function enter(field: HTMLElement | undefined, place: 'start' | 'end' | number): boolean {
  if (!field) return false;
  const fromAbove = field.compareDocumentPosition(document.activeElement ?? field);
  field.focus();
  const { length } = readText(field);
  let offset = place === 'end' ? length : 0;
  if (typeof place === 'number') {
    const isNext = fromAbove & Node.DOCUMENT_POSITION_PRECEDING;
    const line = caretBox(field, isNext ? 0 : length);
    offset = offsetAtPoint(field, place, middle(line)) ?? (isNext ? 0 : length);
  }
  select(field, { start: offset, end: offset });
  return true;
}
