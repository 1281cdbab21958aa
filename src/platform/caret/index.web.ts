import { useEffect } from 'react';
import { afterFrame } from '../afterFrame';
import type { Caret, UseCaret } from './types';

export const useCaret: UseCaret = (onMove) => {
  useEffect(() => {
    const tell = () => {
      const caret = findCaret();
      if (caret) onMove(caret);
    };
    // Let the browser show the typed letter first.
    const moved = () => afterFrame(tell);
    window.addEventListener('selectionchange', moved, { capture: true });
    return () => window.removeEventListener('selectionchange', moved, { capture: true });
  }, [onMove]);
};

function findCaret(): Caret | null {
  const field = document.activeElement;
  const selection = document.getSelection();
  if (!(field instanceof HTMLElement) || !field.isContentEditable || !selection?.rangeCount) {
    return null;
  }
  const box = caretBox(selection.getRangeAt(0), field);
  if (box.height === 0) return null;
  const { top } = field.getBoundingClientRect();
  return { top: box.top - top, bottom: box.bottom - top };
}

function caretBox(caret: Range, field: HTMLElement): DOMRect {
  const box = caret.getBoundingClientRect();
  const { startContainer, startOffset } = caret;
  const line = startContainer === field ? field.childNodes[startOffset] : startContainer;
  // In an empty line the caret has no box, so use that of the line.
  return box.height === 0 && line instanceof HTMLElement ? line.getBoundingClientRect() : box;
}
