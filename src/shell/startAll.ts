/** Something that runs beside the screens. Starting it may return what stops it. */
// biome-ignore lint/suspicious/noConfusingVoidType: many jobs return nothing at all.
export type Job = () => void | (() => void);

/** Starts jobs, and returns what stops them. One that throws doesn't keep the others from starting. */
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
