import { useEffect, useRef } from 'react';

/** The events of one key come within this time. */
const TOGETHER_MS = 40;
/** While a long note renders, its key event may come this long after a deletion. */
const LONGEST_DRAW_MS = 300;
/** For how long after the focus a keyboard may clear the field, as some do first. */
const CLEARED_MS = 120;

/**
 * Finds out whether Backspace was pressed where nothing is left to delete. Android reports the same
 * key whenever a keyboard sets an empty text: for each deletion in a word that it still underlines,
 * before it puts in a word that was chosen or spoken, and when it begins with a field. So a key
 * counts only without a deletion right before or after it.
 */
export function useBackspace(onBackspaceAtStart: () => void) {
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  const enteredAt = useRef(0);
  /** A key was reported, and no deletion since. */
  const hasKey = useRef(false);
  /** When a deletion was reported before its key. */
  const deletedAt = useRef(-LONGEST_DRAW_MS);
  const pressedAt = useRef(-TOGETHER_MS);
  useEffect(() => () => clearTimeout(leaving.current), []);

  return {
    entered: () => {
      enteredAt.current = performance.now();
    },

    changed: (isDeletion: boolean) => {
      clearTimeout(leaving.current);
      deletedAt.current = isDeletion && !hasKey.current ? performance.now() : -LONGEST_DRAW_MS;
      hasKey.current = false;
    },

    pressed: (isAtStart: boolean) => {
      const now = performance.now();
      pressedAt.current = now;
      const hasDeleted = now - deletedAt.current < LONGEST_DRAW_MS;
      deletedAt.current = -LONGEST_DRAW_MS;
      hasKey.current = !hasDeleted;
      if (hasDeleted || !isAtStart || now - enteredAt.current < CLEARED_MS) return;
      clearTimeout(leaving.current);
      leaving.current = setTimeout(onBackspaceAtStart, TOGETHER_MS);
    },

    /**
     * A key of a hardware keyboard, which never clears a text by itself. Some soft keyboards send
     * this, too.
     */
    struck: (isAtStart: boolean) => {
      const isReported = performance.now() - pressedAt.current < TOGETHER_MS;
      if (isAtStart && !isReported) onBackspaceAtStart();
    },
  };
}
