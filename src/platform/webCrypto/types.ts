/**
 * Adds the parts of the browser's `crypto` that packages use. Without them some packages fall back to random
 * numbers that can be guessed.
 */
export type PolyfillWebCrypto = () => void;
