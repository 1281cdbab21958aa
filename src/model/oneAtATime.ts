/**
 * Makes runs that never overlap. All calls during a run share one more run after it, which gets the flag
 * when any of them had it. Each call resolves to the result of the last run.
 *
 *     const sync = oneAtATime(() => send().catch(tryLater));
 */
export function oneAtATime<T>(run: (flag: boolean) => Promise<T>): (flag?: boolean) => Promise<T> {
  let running: Promise<T> | null = null;
  let wanted: boolean | null = null;

  async function runAll(): Promise<T> {
    try {
      for (;;) {
        const flag = wanted ?? false;
        wanted = null;
        const result = await run(flag);
        if (wanted === null) return result;
      }
    } finally {
      // Here, not in a later callback: the next call must start a new run.
      running = null;
    }
  }

  return (flag = false) => {
    wanted = wanted || flag;
    running ??= runAll();
    return running;
  };
}
