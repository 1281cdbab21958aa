let running = 0;

/** Prevents the screensaver until the returned function is called. For views that users watch without touching them. */
export function keepAwake(): () => void {
  running += 1;
  return () => {
    running -= 1;
  };
}

export const isKeptAwake = (): boolean => running > 0;
