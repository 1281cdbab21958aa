// A typed character is first shown, and then told to the note, right after the frame that shows it.
// Whatever the user does next finds the note up to date: every event of theirs commits first.

let pending: (() => void) | null = null;

export function commitTyping(): void {
  const commit = pending;
  pending = null;
  commit?.();
}

// A message that is sent before a frame is drawn arrives after it.
const afterFrame = new MessageChannel();
afterFrame.port1.onmessage = commitTyping;

export function commitAfterFrame(commit: () => void): void {
  commitTyping();
  pending = commit;
  requestAnimationFrame(() => afterFrame.port2.postMessage(null));
}

const USER_EVENTS = [
  'keydown',
  'beforeinput',
  'pointerdown',
  'click',
  'focusout',
  'visibilitychange',
  'pagehide',
];
for (const type of USER_EVENTS) window.addEventListener(type, commitTyping, { capture: true });
