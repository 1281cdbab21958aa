// A typed character is shown first, and written to the note right after that frame. Every event
// from the user commits first, so that it finds the note up to date.

import { afterFrame } from '@/platform/afterFrame';

const pending = new Set<() => void>();

function commitTyping(): void {
  for (const commit of pending) {
    pending.delete(commit);
    commit();
  }
}

/** Runs the commit after the next frame: once, however often it is asked for. */
export function commitAfterFrame(commit: () => void): void {
  afterFrame(commitTyping);
  pending.add(commit);
}

const USER_EVENTS = [
  'keydown',
  'beforeinput',
  'pointerdown',
  'click',
  'focusout',
  'popstate',
  'visibilitychange',
  'pagehide',
];
for (const type of USER_EVENTS) {
  window.addEventListener(
    type,
    (event) => {
      // Dragged words are taken out right before they are put in: that is one change.
      if (!(event instanceof InputEvent && event.inputType === 'insertFromDrop')) commitTyping();
    },
    { capture: true },
  );
}

/**
 * Words without a key, as from a text expander, may come while the '- ' before them is committed, which moves the caret
 * to a new row. The browser would still insert them into the field that was left, and lose the caret.
 */
window.addEventListener(
  'beforeinput',
  (event) => {
    const { data, inputType, target } = event;
    if (!data || inputType !== 'insertText' || target === document.activeElement) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    document.execCommand('insertText', false, data);
  },
  { capture: true },
);
