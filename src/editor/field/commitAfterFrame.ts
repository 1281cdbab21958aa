// A typed character is first shown, and then told to the note, right after the frame that shows it.
// Whatever the user does next finds the note up to date: every event of theirs commits first.

const pending = new Set<() => void>();

function commitTyping(): void {
  for (const commit of pending) {
    pending.delete(commit);
    commit();
  }
}

// A message that is sent before a frame is drawn arrives after it.
const afterFrame = new MessageChannel();
afterFrame.port1.onmessage = commitTyping;

/** Runs what is told to the note once the frame is drawn: once, however often it is asked for. */
export function commitAfterFrame(commit: () => void): void {
  if (pending.size === 0) requestAnimationFrame(() => afterFrame.port2.postMessage(null));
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
for (const type of USER_EVENTS) window.addEventListener(type, commitTyping, { capture: true });
