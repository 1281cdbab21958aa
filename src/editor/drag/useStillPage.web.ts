import { useEffect } from 'react';
import type { Drag } from './types';

// Once the browser scrolls, it takes the finger from the row. It asks only listeners that were there
// when the finger came down.
export function useStillPage({ active }: Drag): void {
  useEffect(() => {
    const keepStill = (event: Event) => {
      if (active.get() >= 0 && event.cancelable) event.preventDefault();
    };
    document.addEventListener('touchmove', keepStill, { passive: false });
    document.addEventListener('selectstart', keepStill);
    return () => {
      document.removeEventListener('touchmove', keepStill);
      document.removeEventListener('selectstart', keepStill);
    };
  }, [active]);
}
