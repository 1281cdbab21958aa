/**
 * Finds the next place of a mark, or the text's end. Asked for later and later places, it looks at no
 * stretch twice, however often the mark is missing.
 */
export function finder(text: string, mark: string | RegExp): (from: number) => number {
  let found = -1;
  return (from) => {
    if (found >= from) return found;
    found = typeof mark === 'string' ? text.indexOf(mark, from) : search(text, mark, from);
    if (found === -1) found = text.length;
    return found;
  };
}

function search(text: string, pattern: RegExp, from: number): number {
  pattern.lastIndex = from;
  return pattern.exec(text)?.index ?? -1;
}
