/**
 * Makes sure that there is the part of a browser's `crypto` that packages written for one ask for. Without
 * it some of them fall back to chance that can be guessed.
 */
export type BringWebCrypto = () => void;
