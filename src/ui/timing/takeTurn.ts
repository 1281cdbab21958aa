import { after } from '@/platform/clock';

const waiting = new Set<() => void>();

/** After the next frame, not in it, so that the screen shows everything rendered before. */
const callSoon = () => requestAnimationFrame(() => after(0, callNext));

function callNext(): void {
  const [next] = waiting;
  if (next) {
    waiting.delete(next);
    next();
  }
  if (waiting.size > 0) callSoon();
}

/**
 * Queues work that takes a while. It runs after the screen has shown everything rendered so far, and only one
 * task runs per frame, so that taps, scrolling and animations stay smooth. The returned function removes the
 * task from the queue.
 */
export function takeTurn(run: () => void): () => void {
  const turn = () => run();
  if (waiting.size === 0) callSoon();
  waiting.add(turn);
  return () => void waiting.delete(turn);
}
