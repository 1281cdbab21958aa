import { useLayoutEffect } from 'react';
import { useUI } from '@/state/useUI';
import { inputRegistry } from '../field/inputRegistry';
import { isTyped } from './isTyped';

const NOTE = '[data-note][data-writing]';
const BAR = '[role="toolbar"][data-writing]';
const CONTROLS = 'a[href], button, input, textarea, [tabindex], [contenteditable]';

/**
 * Makes the writing bar reachable by keyboard. It stands at the end of the document, but the Tab
 * key leads there right after the open note, and Alt+F10 from anywhere in the note, as in other
 * editors. The selection stays, and the buttons work on it. What is typed on a button goes into the
 * text that the Tab key left.
 */
export function useBarByKey(): void {
  // The keys work from the moment in which the bar is there.
  useLayoutEffect(() => {
    document.querySelector(BAR)?.setAttribute('aria-keyshortcuts', 'Alt+F10');
    const pressed = (event: KeyboardEvent) => {
      if (isOnButton(event) && isTyped(event)) return returnToText();
      const next = event.defaultPrevented ? undefined : nextPlace(event);
      if (!next) return;
      event.preventDefault();
      // After a key with Alt, browsers wouldn't show the focus ring.
      next.focus({ focusVisible: true });
    };
    document.addEventListener('keydown', pressed);
    return () => document.removeEventListener('keydown', pressed);
  }, []);
}

const isOnButton = ({ target }: KeyboardEvent) =>
  target instanceof Element && target.matches('[data-writing] :not([data-field], input, textarea)');

/** Moves the focus back during `keydown`: the browser then types the character into the text, not on the button. */
function returnToText(): void {
  const { focusedKey, selection } = useUI.getState();
  if (focusedKey) inputRegistry.get(focusedKey)?.focus(selection);
}

/** The element that the key leads to; undefined to leave it to the browser. */
function nextPlace(event: KeyboardEvent): HTMLElement | undefined {
  const { key, target, altKey, ctrlKey, metaKey, shiftKey } = event;
  const note = document.querySelector(NOTE);
  const bar = document.querySelector(BAR);
  if (!note || !bar || ctrlKey || metaKey) return undefined;
  const [first, ...others] = controlsIn(bar);
  if (key === 'F10' && altKey) return first;
  if (key !== 'Tab' || altKey) return undefined;

  const lastInNote = controlsIn(note).at(-1);
  if (shiftKey) return target === first ? lastInNote : undefined;
  if (target === lastInNote) return first;
  return target === others.at(-1) ? controlAfter(note) : undefined;
}

const controlsIn = (view: Element): readonly HTMLElement[] =>
  [...view.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) => control.tabIndex >= 0 && control.checkVisibility(),
  );

const controlAfter = (note: Element): HTMLElement | undefined =>
  controlsIn(document.body).find(
    (control) =>
      !note.contains(control) &&
      note.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING,
  );
