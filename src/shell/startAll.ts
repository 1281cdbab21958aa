/** Starts something that runs beside the screens, and may return a function that stops it. */
// biome-ignore lint/suspicious/noConfusingVoidType: many jobs return nothing at all.
export type Job = () => void | (() => void);

/** Starts jobs, and returns a function that stops them. If one throws, the others still start. */
export function startAll(jobs: readonly Job[]): () => void {
  const stops: (() => void)[] = [];
  for (const start of jobs) {
    try {
      const stop = start();
      if (stop) stops.push(stop);
    } catch (error) {
      console.error(error);
    }
  }
  return () => {
    for (const stop of stops) stop();
  };
}
