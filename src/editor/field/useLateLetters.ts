import { useRef } from 'react';

type LeftField = {
  /** What stood in it when Return was pressed at its end. */
  readonly text: string;
  readonly at: number;
  write(text: string): void;
  /** What was typed into it since. */
  letters: string;
};

/** Whoever reaches a field later than this didn't come by Return. */
const LONGEST_WAY_MS = 500;
/** By then an input surely shows what it was given. */
const SHOWN_MS = 300;

let lastLeft: LeftField | null = null;

/**
 * Return moves a phone's keyboard to the next field, and that takes a moment. What a fast hand types
 * until then still lands in the field that is left. Once an empty one is reached, it is moved there.
 */
export function useLateLetters(text: string, write: (text: string) => void) {
  const left = useRef<LeftField>(null);
  /** Letters moved to this field, while its input may not show them yet. */
  const moved = useRef('');

  return {
    leave: (text: string) => {
      left.current = { text, at: performance.now(), write, letters: '' };
      lastLeft = left.current;
    },

    reach: () => {
      const from = lastLeft;
      lastLeft = null;
      if (text || !from?.letters.trim() || performance.now() - from.at > LONGEST_WAY_MS) return;
      moved.current = from.letters;
      write(from.letters);
      // The phone corrects the other input only when the letters were drawn there before they go.
      setTimeout(() => from.write(from.text));
      setTimeout(() => {
        moved.current = '';
      }, SHOWN_MS);
    },

    /** What this field holds when its input tells of a text. */
    hold: (told: string): string => {
      const from = left.current;
      if (from) from.letters = told.startsWith(from.text) ? told.slice(from.text.length) : '';
      return told.startsWith(moved.current) ? told : moved.current + told;
    },
  };
}
