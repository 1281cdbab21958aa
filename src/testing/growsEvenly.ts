const TIMES = 8;

/**
 * Whether work takes linear time: about eight times as long for eight times the size, not sixty-four times.
 * Only the thread's own processor time counts, so that other processes don't matter.
 */
export function growsEvenly(work: (size: number) => void, size = 50_000): boolean {
  const timeFor = (amount: number) => {
    const start = process.threadCpuUsage();
    work(amount);
    const { user, system } = process.threadCpuUsage(start);
    return (user + system) / 1000;
  };
  timeFor(size); // Warm up the JIT compiler.
  // Add 100 ms, as some systems measure in steps of 4 ms and a short run can count as 0.
  return timeFor(size * TIMES) < 100 + 2.5 * TIMES * timeFor(size);
}
