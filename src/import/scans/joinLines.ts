/** A line as it stands on its page. */
export type Line = {
  readonly text: string;
  /** Whether the page leaves a gap above it. */
  readonly hasGap: boolean;
  readonly isHeading?: boolean;
  /** Where the line ends, how wide and how high it is. Absent when something stands beside it. */
  readonly words?: { readonly to: number; readonly w: number; readonly h: number };
};

/** Shorter lines, such as those of an address, end where their writer ended them. */
const LONG = 25;
/** A program wrapped the text where at least FEW lines end within NEARLY of each other, in page widths. */
const FEW = 3;
const NEARLY = 0.06;

const BEGINS_ITEM_RE = /^(?:[-–*•·◦▪☐☑✅✓]|\[[ x]\]|\d{1,3}[.):]|[^\s:]{1,20}:\s)/i;

/**
 * Undoes the wrapping of lines: what only went on in the next line for want of room is one line again, and
 * so is a word that was divided there.
 */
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
  // Among sentences most lines begin with a small letter, and in a list of errands none does.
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

/** Whether the first word of the next line had no room in the one above. */
function goesOn(above: Line, next: Line, edge: number): boolean {
  if (!above.words || !next.words) return false;
  const difference = Math.abs(above.words.h - next.words.h) / above.words.h;
  if (above.isHeading || next.isHeading) {
    return above.isHeading === next.isHeading && difference < 0.05;
  }
  if (difference > 0.3) return false; // In a photograph, the heights of lines are never quite the same.
  if (!isLong(above.text) || BEGINS_ITEM_RE.test(next.text)) return false;
  const letter = next.words.w / next.text.length;
  const [word = ''] = next.text.split(' ', 1);
  return above.words.to + (word.length + 2) * letter >= edge; // Letters differ in width.
}
