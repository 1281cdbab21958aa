/** Starts what runs for fun alone, as soon as it has come. */
export function startPlayfulJobs(): () => void {
  let stops: readonly (() => void)[] | null = [];
  import('./playfulJobs')
    .then(({ PLAYFUL_JOBS }) => {
      if (stops) stops = PLAYFUL_JOBS.map((start) => start());
    })
    .catch(() => {}); // Nobody misses it until the next start.
  return () => {
    for (const stop of stops ?? []) stop();
    stops = null;
  };
}
