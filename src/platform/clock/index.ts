/** The current time, in milliseconds since the epoch. Rules in `model` take it as an argument. */
export const now = (): number => Date.now();

/** Monotonic time in milliseconds, for measuring durations: setting the device's clock doesn't change it. */
export const uptime = (): number => performance.now();

/** Calls `run` once after `ms`, unless the returned function is called before. */
export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms);
  return () => clearTimeout(timer);
}

/** Resolves after `ms`. */
export const pause = (ms: number): Promise<void> => new Promise((resolve) => after(ms, resolve));
