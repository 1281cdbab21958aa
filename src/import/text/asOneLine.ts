/** A text without its line breaks. Linear in its length, which a pattern such as \s*\n\s* isn't. */
export const asOneLine = (text: string): string =>
  text.replace(/\s+/g, (gap) => (gap.includes('\n') ? ' ' : gap));
