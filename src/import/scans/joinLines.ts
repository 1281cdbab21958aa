/** A line of text on a page. */
export type Line = {
  readonly text: string;
  /** Whether there is a gap above it. */
  readonly hasGap: boolean;
  readonly isHeading?: boolean;
  /** The right end, width and height of the line's text. Missing if there is other text beside it. */
  readonly words?: { readonly to: number; readonly w: number; readonly h: number };
};

/** Shorter lines were ended by the writer, such as those of an address. */
const LONG = 25;
/** A program has wrapped the text if at least FEW lines end within NEARLY of each other, in page widths. */
const FEW = 3;
const NEARLY = 0.06;

const BEGINS_ITEM_RE = /^(?:[-–*•·◦▪☐☑✅✓]|\[[ x]\]|\d{1,3}[.):]|[^\s:]{1,20}:\s)/i;

/** Joins lines that a program has wrapped, and words that were hyphenated there. */
export function joinLines(lines: readonly Line[]): string[] {
  const ends = lines
    .flatMap(({ text, words, isHeading }) => (words && isLong(text) && !isHeading ? words.to : []))
    .sort((a, b) => b - a);
  const common = ends.find((end, index) => (ends[index + FEW - 1] ?? 0) > end - NEARLY);
  const edge = common ?? ends[0] ?? 0;
  const hadNoRoom = (line: Line, index: number) => {
    const above = lines[index - 1];
    return above !== undefined && !line.hasGap && goesOn(above, line, edge);
  };
  const rests = lines.filter(hadNoRoom);
  const small = rests.filter(({ text }) => isSmall(text));
  // In wrapped sentences most lines begin with a small letter, in a list of tasks none does.
  const isRunningText = small.length >= FEW && 2 * small.length >= rests.length;
  const joined: string[] = [];
  for (const [index, line] of lines.entries()) {
    const text = joined.at(-1) ?? '';
    const mayGoOn = line.isHeading || isSmall(line.text) || (isRunningText && !text.endsWith(':'));
    if (mayGoOn && hadNoRoom(line, index)) {
      joined[joined.length - 1] =
        /\p{L}-$/u.test(text) && isSmall(line.text)
          ? text.slice(0, -1) + line.text
          : `${text} ${line.text}`;
      continue;
    }
    if (line.hasGap) joined.push('');
    joined.push(line.isHeading ? `## ${line.text}` : line.text.replace(/^#/, '\\#'));
  }
  return joined;
}

const isLong = (text: string) => text.length >= LONG;
const isSmall = (text: string) => /^\p{Ll}/u.test(text);

/** Whether `next` continues the line above: its first word didn't fit there. */
function goesOn(above: Line, next: Line, edge: number): boolean {
  if (!above.words || !next.words) return false;
  const difference = Math.abs(above.words.h - next.words.h) / above.words.h;
  if (above.isHeading || next.isHeading) {
    return above.isHeading === next.isHeading && difference < 0.05;
  }
  if (difference > 0.3) return false; // In a photo, the heights of lines always vary a little.
  if (!isLong(above.text) || BEGINS_ITEM_RE.test(next.text)) return false;
  const letter = next.words.w / next.text.length;
  const [word = ''] = next.text.split(' ', 1);
  return above.words.to + (word.length + 2) * letter >= edge; // The width of letters varies.
}
