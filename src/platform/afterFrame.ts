const shown = new MessageChannel();
let waiting: (() => void)[] = [];
shown.port1.onmessage = () => {
  const due = waiting;
  waiting = [];
  for (const run of due) run();
};

/** Runs something in the browser right after the next frame is drawn, so that the frame needn't wait for it. */
export function afterFrame(run: () => void): void {
  waiting.push(run);
  // A message that is sent before a frame is drawn arrives after it.
  if (waiting.length === 1) requestAnimationFrame(() => shown.port2.postMessage(null));
}
