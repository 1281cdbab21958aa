let running = 0;

/** Keeps the screensaver away, until the returned function is called: not all that is watched is touched. */
export function keepAwake(): () => void {
  running += 1;
  return () => {
    running -= 1;
  };
}

export const isKeptAwake = (): boolean => running > 0;
