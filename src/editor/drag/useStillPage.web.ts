import { useEffect } from 'react';
import { selectBeyondRow } from './selectBeyondRow';
import type { Drag } from './types';

export function useStillPage({ active, order }: Drag): void {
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
    // On a link, the browser would begin to drag its address, or open its context menu.
    const keepLink = (event: Event) => {
      if (isDragging()) event.preventDefault();
    };
    const leaveWords = (event: PointerEvent) => {
      if (event.pointerType !== 'mouse' || !event.buttons || isDragging()) return;
      const note = (event.target as Element).closest('[data-note]')?.getAttribute('data-note');
      if (note && order.get().includes(note)) selectBeyondRow(event);
    };
    document.addEventListener('pointermove', leaveWords, { capture: true });
    document.addEventListener('dragstart', keepLink);
    document.addEventListener('contextmenu', keepLink);
    document.addEventListener('touchmove', holdPage, { passive: false });
    document.addEventListener('selectionchange', dropSelection);
    return () => {
      document.removeEventListener('pointermove', leaveWords, { capture: true });
      document.removeEventListener('dragstart', keepLink);
      document.removeEventListener('contextmenu', keepLink);
      document.removeEventListener('touchmove', holdPage);
      document.removeEventListener('selectionchange', dropSelection);
    };
  }, [active, order]);
}
