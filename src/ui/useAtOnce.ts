import { useRef } from 'react';
import { ignoreClick } from '@/platform/ignoreClick';
import { nextTurn } from '@/platform/nextTurn';

/** By default the browser delays `onPressIn`, as the user may want to scroll. */
const WITHOUT_DELAY: object = { delayPressIn: 0 };

/**
 * Props for a button that reacts when the finger comes down, as long as every moment `counts`. Otherwise it
 * reacts when the finger is lifted, so that scrolling doesn't trigger it. A press by a screen reader, which has
 * only `onPress`, always works.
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
    // `onPress` may still follow in the same task, so reset this only after it.
    onPressOut: async () => {
      await nextTurn();
      hasRun.current = false;
    },
  };
}
