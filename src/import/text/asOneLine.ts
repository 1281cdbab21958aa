/** A text without its line breaks. Takes linear time, unlike a pattern such as \s*\n\s*. */
export const asOneLine = (text: string): string =>
  text.replace(/\s+/g, (gap) => (gap.includes('\n') ? ' ' : gap));
