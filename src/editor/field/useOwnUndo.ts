import { useRef } from 'react';
import { useUI } from '@/state/useUI';
import { MOST_TYPED, PAUSE_MS } from '../edits/history';

/**
 * Undo for a field that belongs to no note. It keeps the earlier texts, and those undone, by bursts
 * of typing.
 */
export function useOwnUndo(focusKey: string, value: string, write: (text: string) => void) {
  const texts = useRef({
    before: [] as string[],
    after: [] as string[],
    burstEnd: 0,
    burstAdds: false,
  }).current;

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
      const added = text.length - value.length;
      const isTyping = Math.abs(added) <= MOST_TYPED;
      const turnsBack = texts.burstAdds && added < 0;
      if (!isTyping || turnsBack || now >= texts.burstEnd) texts.before.push(value);
      texts.burstEnd = isTyping ? now + PAUSE_MS : 0;
      texts.burstAdds = added > 0;
      texts.after = [];
    },
    undo: () => swap(texts.before, texts.after),
    redo: () => swap(texts.after, texts.before),
  };
}
