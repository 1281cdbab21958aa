// A typed character is first shown, and then told to the note, right after the frame that shows it.
// Whatever the user does next finds the note up to date: every event of theirs commits first.

import { afterFrame } from '@/platform/afterFrame';

const pending = new Set<() => void>();

function commitTyping(): void {
  for (const commit of pending) {
    pending.delete(commit);
    commit();
  }
}

/** Runs what is told to the note once the frame is drawn: once, however often it is asked for. */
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
