import { useEffect } from 'react';
import type { Caret, UseCaret } from './types';

export const useCaret: UseCaret = (onMove) => {
  useEffect(() => {
    const tell = () => {
      const caret = findCaret();
      if (caret) onMove(caret);
    };
    document.addEventListener('selectionchange', tell);
    return () => document.removeEventListener('selectionchange', tell);
  }, [onMove]);
};

function findCaret(): Caret | null {
  const field = document.activeElement;
  const selection = document.getSelection();
  if (!(field instanceof HTMLElement) || !field.isContentEditable || !selection?.rangeCount) {
    return null;
  }
  // An empty line has no box of its own; then the field's place has to do.
  const box = selection.getRangeAt(0).getBoundingClientRect();
  if (box.height === 0) return null;
  const { top } = field.getBoundingClientRect();
  return { top: box.top - top, bottom: box.bottom - top };
}
