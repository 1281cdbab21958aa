import { after } from '@/platform/clock';

const waiting = new Set<() => void>();

/** After the frame, not in it: what was drawn before is on screen by then. */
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
 * Runs something that takes a while once the screen shows what was drawn so far, and only one such thing
 * a frame, so that taps, scrolls and animations go on smoothly. They come in the order in which they were
 * asked for, unless the returned function is called before.
 */
export function takeTurn(run: () => void): () => void {
  const turn = () => run();
  if (waiting.size === 0) callSoon();
  waiting.add(turn);
  return () => void waiting.delete(turn);
}
