import { useLayoutEffect } from 'react';

const NOTE = '[data-note][data-writing]';
const BAR = '[role="toolbar"][data-writing]';
const CONTROLS = 'a[href], button, input, textarea, [tabindex], [contenteditable]';

/**
 * The bar stands at the end of the page, and the open note in its middle. For the Tab key it comes right
 * after the note. Alt+F10 goes there from anywhere in the note, as in other editors: what is selected
 * stays so, and the buttons work on it.
 */
export function useBarByKey(): void {
  // The keys work from the moment in which the bar is there.
  useLayoutEffect(() => {
    document.querySelector(BAR)?.setAttribute('aria-keyshortcuts', 'Alt+F10');
    const pressed = (event: KeyboardEvent) => {
      const next = event.defaultPrevented ? undefined : nextPlace(event);
      if (!next) return;
      event.preventDefault();
      // Held together with Alt, a key isn't one by which a browser would show the focus.
      next.focus({ focusVisible: true });
    };
    document.addEventListener('keydown', pressed);
    return () => document.removeEventListener('keydown', pressed);
  }, []);
}

/** Where the key leads, when that isn't where the browser would go by itself. */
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
