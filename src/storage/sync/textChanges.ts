/** How a text differs from an earlier one: new lines, and runs of lines that the earlier one has as well. */
export type TextChanges = {
  /** The first line of the earlier text and a checksum of all, so that the changes are never applied to another one. */
  readonly head: string;
  readonly sum: number;
  readonly parts: readonly (string | Run)[];
};

type Run = readonly [from: number, count: number];

/** How much of each line counts for the checksum: its key is there. Reading megabytes to the end would take a phone long. */
const SUMMED = 24;

function sumOf(lines: readonly string[]): number {
  let sum = 0;
  for (const line of lines) {
    sum = (sum * 31 + line.length) | 0;
    const end = Math.min(line.length, SUMMED);
    for (let at = 0; at < end; at += 1) sum = (sum * 31 + line.charCodeAt(at)) | 0;
  }
  return sum;
}

export const checksumOf = (text: string): number => sumOf(text.split('\n'));

/**
 *     changesIn('a\nb\nx\nd', 'a\nb\nc\nd').parts // [[0, 2], 'x', [3, 1]]
 */
export function changesIn(text: string, before: string): TextChanges {
  const old = before.split('\n');
  const places = new Map(old.map((line, index) => [line, index]));
  const parts: (string | Run)[] = [];
  let from = 0;
  let count = 0;
  const endRun = () => {
    if (count > 0) parts.push([from, count]);
    count = 0;
  };
  for (const line of text.split('\n')) {
    if (count > 0 && old[from + count] === line) {
      count += 1;
      continue;
    }
    endRun();
    const place = places.get(line);
    if (place === undefined) parts.push(line);
    else [from, count] = [place, 1];
  }
  endRun();
  return { head: old[0] ?? '', sum: sumOf(old), parts };
}

/** The later text, or null when the changes belong to another earlier one. */
export function applyChanges(before: string, { head, sum, parts }: TextChanges): string | null {
  const old = before.split('\n');
  if (old[0] !== head || sumOf(old) !== sum) return null;
  const lines = parts.map((part) =>
    typeof part === 'string' ? part : old.slice(part[0], part[0] + part[1]).join('\n'),
  );
  return lines.join('\n');
}
