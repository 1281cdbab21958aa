import { useRef } from 'react';
import { useUI } from '@/state/useUI';
import { MOST_TYPED, PAUSE_MS } from '../edits/history';

/**
 * Undo for a field whose words stand in no note. It keeps the texts before and after the present one,
 * by bursts of typing.
 */
export function useOwnUndo(focusKey: string, value: string, write: (text: string) => void) {
  const texts = useRef({ before: [] as string[], after: [] as string[], burstEnd: 0 }).current;

  const swap = (from: string[], to: string[]) => {
    const text = from.pop();
    if (text === undefined) return;
    to.push(value);
    texts.burstEnd = 0;
    write(text);
    useUI.getState().requestFocus(focusKey);
  };

  return {
    /** Call it with what is typed, before it is written. */
    record: (text: string) => {
      const now = performance.now();
      const isTyping = Math.abs(text.length - value.length) <= MOST_TYPED;
      if (!isTyping || now >= texts.burstEnd) texts.before.push(value);
      texts.burstEnd = isTyping ? now + PAUSE_MS : 0;
      texts.after = [];
    },
    undo: () => swap(texts.before, texts.after),
    redo: () => swap(texts.after, texts.before),
  };
}
