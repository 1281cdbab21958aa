import { useRef } from 'react';
import { ignoreClick } from '@/platform/ignoreClick';
import { nextTurn } from '@/platform/nextTurn';

/** The browser waits a moment for a finger that means to scroll. */
const WITHOUT_DELAY: object = { delayPressIn: 0 };

/**
 * For a button that answers as the finger comes down, as long as every moment `counts`. Otherwise it does
 * when the finger is lifted, so that scrolling past begins nothing. A screen reader presses without a
 * finger, and always counts.
 */
export function useAtOnce(run: () => void, counts = true) {
  const hasRun = useRef(false);
  return {
    ...WITHOUT_DELAY,
    onPressIn: () => {
      hasRun.current = counts;
      if (!counts) return;
      ignoreClick();
      run();
    },
    onPress: () => {
      if (!hasRun.current) run();
    },
    // `onPress` comes in the same turn, if it comes at all.
    onPressOut: async () => {
      await nextTurn();
      hasRun.current = false;
    },
  };
}
