import { useEffect } from 'react';
import { ignoreClick } from '@/platform/ignoreClick';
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
    const isInNote = (target: EventTarget | null) => {
      const note = (target as Element | null)?.closest('[data-note]')?.getAttribute('data-note');
      return typeof note === 'string' && order.get().includes(note);
    };
    const leaveWords = (event: PointerEvent) => {
      if (event.pointerType !== 'mouse' || !event.buttons || isDragging()) return;
      if (isInNote(event.target)) selectBeyondRow(event);
    };
    let pressed: EventTarget | null = null;
    const press = ({ target }: PointerEvent) => {
      pressed = target;
    };
    // After a selection across several elements, the browser clicks the one around them all, such
    // as a table, which would open the note.
    const endSelection = ({ target, pointerType }: PointerEvent) => {
      if (pointerType !== 'mouse' || target === pressed || !isInNote(pressed)) return;
      if (document.getSelection()?.type === 'Range') ignoreClick();
    };
    document.addEventListener('pointerdown', press, { capture: true });
    document.addEventListener('pointermove', leaveWords, { capture: true });
    document.addEventListener('pointerup', endSelection, { capture: true });
    document.addEventListener('dragstart', keepLink);
    document.addEventListener('contextmenu', keepLink);
    document.addEventListener('touchmove', holdPage, { passive: false });
    document.addEventListener('selectionchange', dropSelection);
    return () => {
      document.removeEventListener('pointerdown', press, { capture: true });
      document.removeEventListener('pointermove', leaveWords, { capture: true });
      document.removeEventListener('pointerup', endSelection, { capture: true });
      document.removeEventListener('dragstart', keepLink);
      document.removeEventListener('contextmenu', keepLink);
      document.removeEventListener('touchmove', holdPage);
      document.removeEventListener('selectionchange', dropSelection);
    };
  }, [active, order]);
}
