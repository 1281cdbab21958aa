import { vi } from 'vitest';

/** Runs something that waits between its steps, without waiting for it. Resolves as it does. */
export async function inNoTime<T>(run: () => Promise<T>): Promise<T> {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  let isOver = false;
  const ended = run().finally(() => {
    isOver = true;
  });
  ended.catch(() => {});
  while (!isOver) await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  return ended;
}
