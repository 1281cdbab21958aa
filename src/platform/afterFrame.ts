const shown = new MessageChannel();
let waiting = new Set<() => void>();
shown.port1.onmessage = () => {
  const due = waiting;
  waiting = new Set();
  for (const run of due) run();
};

/**
 * Calls `run` in the browser right after the next frame is drawn, so that it doesn't delay that frame.
 * Passing the same function again before then has no effect.
 */
export function afterFrame(run: () => void): void {
  // A message that is sent before a frame is drawn arrives after it.
  if (waiting.size === 0) requestAnimationFrame(() => shown.port2.postMessage(null));
  waiting.add(run);
}
