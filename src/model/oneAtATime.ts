/**
 * Makes runs that never overlap. All calls during one together cause one more, which has the flag when any
 * of them had it. A call ends when nothing is left to run, with what the last run gave.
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
      // At once: whoever calls from now on begins anew.
      running = null;
    }
  }

  return (flag = false) => {
    wanted = wanted || flag;
    running ??= runAll();
    return running;
  };
}
