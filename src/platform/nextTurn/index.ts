import type { NextTurn } from './types';

const waiting = new Set<() => void>();
let answer: (() => Promise<unknown>) | null = null;

/**
 * Android stops an application's timers while it is in the background. Pass a native function then, whose answer also
 * arrives after all waiting events, and null when timers run again.
 */
export function waitForAnswers(ask: (() => Promise<unknown>) | null): void {
  answer = ask;
  if (ask) for (const resume of [...waiting]) resume();
}

export const nextTurn: NextTurn = async () => {
  if (answer) {
    await answer();
    return;
  }
  await new Promise<void>((resolve) => {
    const resume = () => {
      waiting.delete(resume);
      resolve();
    };
    waiting.add(resume);
    setTimeout(resume);
  });
};
