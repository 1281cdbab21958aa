// Hebrew, Arabic and the scripts between them.
const FIRST_LETTER_FROM_RIGHT_RE = /^\P{L}*(?=\p{L})[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff]/u;

/** Whether a text is in a script that is read from right to left: its first letter tells. */
export const readsFromRight = (text: string) => FIRST_LETTER_FROM_RIGHT_RE.test(text);
