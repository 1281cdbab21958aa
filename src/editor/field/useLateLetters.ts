import { useRef } from 'react';

type LeftField = {
  /** Its text when Return was pressed at the end. */
  readonly text: string;
  readonly at: number;
  write(text: string): void;
  /** What was typed into it after that. */
  letters: string;
};

/** A field that gets the focus later than this wasn't reached by Return. */
const LONGEST_WAY_MS = 500;
/** After this time, an input surely shows the text it was given. */
const SHOWN_MS = 300;

let lastLeft: LeftField | null = null;

/**
 * Return moves a phone's keyboard to the next field, and that takes a moment. Letters typed
 * meanwhile land in the field that is left. If the next field is empty, they are moved there once
 * it has the focus.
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
      // Not at once: the phone resets the other input only if the letters were rendered there
      // before.
      setTimeout(() => from.write(from.text));
      setTimeout(() => {
        moved.current = '';
      }, SHOWN_MS);
    },

    /**
     * The text of this field when its input reports one: the moved letters may not be in it yet.
     */
    hold: (told: string): string => {
      const from = left.current;
      if (from) from.letters = told.startsWith(from.text) ? told.slice(from.text.length) : '';
      return told.startsWith(moved.current) ? told : moved.current + told;
    },
  };
}
