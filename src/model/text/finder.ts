/**
 * Finds the next index of a mark from an offset on, or the text's end. The last result is cached: calls with
 * rising offsets never search a part of the text twice, even where the mark is missing.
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
