/** A text without its line breaks, in a time that grows with its length, however many blanks it holds. */
export const asOneLine = (text: string): string =>
  text.replace(/\s+/g, (gap) => (gap.includes('\n') ? ' ' : gap));
