/** A piece of a text from its start up to, and without, its end. */
export type TextRange = { readonly start: number; readonly end: number };
