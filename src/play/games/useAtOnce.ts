import { useRef } from 'react';

/** The browser waits a moment for a finger that means to scroll. */
const WITHOUT_DELAY: object = { delayPressIn: 0 };

/**
 * For a button that answers as the finger comes down, because every moment counts. Whoever presses it by
 * other means than a finger is heard, too.
 */
export function useAtOnce(run: () => void) {
  const isDone = useRef(false);
  return {
    ...WITHOUT_DELAY,
    onPressIn: () => {
      isDone.current = true;
      run();
    },
    onPress: () => {
      if (!isDone.current) run();
      isDone.current = false;
    },
  };
}
