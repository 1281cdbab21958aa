const TIMES = 8;

/**
 * Whether eight times as much takes about eight times as long, and not sixty-four. Only the time that the
 * work itself has of a processor counts, so that it doesn't matter what else the machine does.
 */
export function growsEvenly(work: (size: number) => void, size = 50_000): boolean {
  const timeFor = (amount: number) => {
    const start = process.threadCpuUsage();
    work(amount);
    const { user, system } = process.threadCpuUsage(start);
    return (user + system) / 1000;
  };
  timeFor(size); // The first run is slow for reasons of its own.
  // Some systems count this time in steps of 4 ms, so a first run that took one step can read as none.
  return timeFor(size * TIMES) < 100 + 2.5 * TIMES * timeFor(size);
}
