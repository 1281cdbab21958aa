import { useRef } from 'react';

/** The browser waits a moment for a finger that means to scroll. */
const WITHOUT_DELAY: object = { delayPressIn: 0 };

/**
 * For a button that answers as the finger comes down, as long as every moment counts. Whoever presses it by
 * other means than a finger is heard, too.
 */
export function useAtOnce(run: () => void, counts = true) {
  const isDone = useRef(false);
  return {
    ...WITHOUT_DELAY,
    onPressIn: () => {
      isDone.current = counts;
      if (counts) run();
    },
    onPress: () => {
      if (!isDone.current) run();
      isDone.current = false;
    },
  };
}
