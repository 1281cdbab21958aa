export type TypingHandlers = {
  keyDown(event: KeyboardEvent): void;
  beforeInput(event: InputEvent): void;
  typed(): void;
  pasted(event: ClipboardEvent): void;
  composed(isComposing: boolean): void;
  selected(): void;
};

/** The events of one typed character. */
const TYPING_EVENTS = ['keydown', 'keypress', 'beforeinput', 'textInput', 'input', 'keyup'];

/** Other keys may have listeners elsewhere: Escape ends the edit. */
const isTyping = (event: Event) =>
  !(event instanceof KeyboardEvent) ||
  (event.key.length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey);

/**
 * Listens to an editable element while it has the focus. For every event on the page, React
 * searches the whole tree for listeners. Typing has none but these, so its events are stopped
 * before they reach React: that saves a good part of the time to the next frame.
 */
export function listenToTyping(element: HTMLElement, on: TypingHandlers): () => void {
  let hasTyped = false;
  const hear = (event: Event) => {
    if (!element.contains(event.target as Node)) return;
    if (event.type === 'keydown') on.keyDown(event as KeyboardEvent);
    if (event.type === 'beforeinput') on.beforeInput(event as InputEvent);
    if (event.type === 'input') {
      hasTyped = true;
      on.typed();
    }
    if (isTyping(event)) event.stopPropagation();
  };
  const select = (event: Event) => {
    on.selected();
    if (hasTyped) event.stopPropagation();
    hasTyped = false;
  };

  const whole = new AbortController();
  let focused = new AbortController();
  const follow = () => {
    focused = new AbortController();
    const { signal } = focused;
    for (const type of TYPING_EVENTS) {
      document.addEventListener(type, hear, { capture: true, signal });
    }
    window.addEventListener('selectionchange', select, { capture: true, signal });
  };
  const stop = () => focused.abort();

  const { signal } = whole;
  element.addEventListener('focus', follow, { signal });
  element.addEventListener('blur', stop, { signal });
  element.addEventListener('paste', on.pasted, { signal });
  element.addEventListener('compositionstart', () => on.composed(true), { signal });
  element.addEventListener('compositionend', () => on.composed(false), { signal });
  return () => {
    stop();
    whole.abort();
  };
}
