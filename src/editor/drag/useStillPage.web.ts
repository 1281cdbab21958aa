import { useEffect } from 'react';
import type { Drag } from './types';

export function useStillPage({ active }: Drag): void {
  useEffect(() => {
    const isDragging = () => active.get() >= 0;
    // Once the browser scrolls, it takes the finger from the row. It asks only listeners that were
    // there when the finger came down.
    const holdPage = (event: TouchEvent) => {
      if (isDragging() && event.cancelable) event.preventDefault();
    };
    const dropSelection = () => {
      const selection = document.getSelection();
      if (isDragging() && selection?.type === 'Range') selection.removeAllRanges();
    };
    document.addEventListener('touchmove', holdPage, { passive: false });
    document.addEventListener('selectionchange', dropSelection);
    return () => {
      document.removeEventListener('touchmove', holdPage);
      document.removeEventListener('selectionchange', dropSelection);
    };
  }, [active]);
}
