/**
 * Finds a short list of steps that still fails. It tries to leave out half of the steps, then smaller and smaller
 * parts, and keeps each change after which the rest still fails.
 */
async function shorten<T>(
  steps: readonly T[],
  fails: (steps: readonly T[]) => Promise<boolean>,
): Promise<readonly T[]> {
  let left = steps;
  for (let size = Math.ceil(left.length / 2); size > 0; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let from = left.length - size; from > -size; from -= size) {
      const rest = left.toSpliced(Math.max(0, from), Math.min(size, from + size));
      if (await fails(rest)) left = rest;
    }
  }
  return left;
}

/** Runs a storm. If it fails, rejects with the shortest list of steps found that still fails. */
export async function runShortest<T>(
  name: string,
  steps: readonly T[],
  run: (steps: readonly T[], tell: (line: string) => void) => Promise<void>,
): Promise<void> {
  const failureOf = (some: readonly T[], tell = (_line: string) => {}) =>
    run(some, tell).then(
      () => null,
      (error: Error) => error,
    );
  const first = await failureOf(steps);
  if (!first) return;
  const least = await shorten(steps, async (some) => (await failureOf(some)) !== null);
  const lines: string[] = [];
  const last = (await failureOf(least, (line) => lines.push(`  ${line}`))) ?? first;
  throw new Error([`${name}: ${first.message}`, ...lines, last.message].join('\n'), {
    cause: last,
  });
}
