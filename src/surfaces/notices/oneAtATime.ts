/**
 * Makes runs that never overlap and never fail. All calls during one together cause one more, which has
 * the flag when any of them had it. A call ends when nothing is left to run.
 */
export function oneAtATime(
  run: (flag: boolean) => Promise<void>,
): (flag?: boolean) => Promise<void> {
  let running: Promise<void> | null = null;
  let wanted: boolean | null = null;

  async function runAll(): Promise<void> {
    while (wanted !== null) {
      const flag = wanted;
      wanted = null;
      await run(flag).catch(() => {});
    }
  }

  return (flag = false) => {
    wanted = wanted || flag;
    running ??= runAll().finally(() => {
      running = null;
    });
    return running;
  };
}
