/** What is between a label and its secret. "is" must be a whole word: "a password issue" isn't a secret. */
const SAYS = '(?:\\s*[:=]|\\s+is\\b|\\s+-|-(?=\\s|\\S*\\d))';

const LABELLED_RE = new RegExp(
  `\\b(?:password|passwd|pwd|wi-?fi\\s+key|api\\s+key|secret\\s+key)${SAYS}\\s*\\S`,
  'i',
);
const NUMBER_RE = /\b(?:pin|cvv|cvc|security\s+code|passcode)\s*(?:is\b|[:=-])?\s*\d{3,8}\b/i;

/** At least eight characters, with small and capital letters, digits and signs. */
const STRONG_RE = /(?<!\S)(?=\S*[a-z])(?=\S*[A-Z])(?=\S*\d)(?=\S*[^\p{L}\p{N}_\s])\S{8,}/u;
const ADDRESS_RE = /:\/\/|@|^www\./i;

/**
 * Whether a text seems to hold a password, a PIN or a key.
 *
 *     looksLikeSecret('wifi password: sunflower') // true
 */
export function looksLikeSecret(text: string): boolean {
  if (LABELLED_RE.test(text) || NUMBER_RE.test(text)) return true;
  const [strong] = STRONG_RE.exec(text) ?? [];
  return strong !== undefined && !ADDRESS_RE.test(strong);
}
