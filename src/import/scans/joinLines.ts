/** A line as it stands on its page. */
export type Line = {
  readonly text: string;
  /** Whether the page leaves a gap above it. */
  readonly hasGap: boolean;
  readonly isHeading?: boolean;
  /** Only where nothing stands beside it: its height, and how far it reaches. */
  readonly words?: { readonly to: number; readonly w: number; readonly h: number };
};

/** Shorter lines, such as those of an address, end where their writer ended them. */
const LONG = 25;
/** Lines that end in this last part of the page's width are full. */
const NEARLY = 0.06;
/** A text of so many full lines was broken by its program. */
const FEW = 3;

const BEGINS_ITEM_RE = /^(?:[-–*•·◦▪☐☑✅✓]|\[[ x]\]|\d{1,3}[.):]|[^\s:]{1,20}:\s)/i;

/**
 * The lines as they were written: what only went on in the next line for want of room is one again, and
 * so is a word that was divided there.
 */
export function joinLines(lines: readonly Line[]): string[] {
  const texts = lines.filter(({ isHeading }) => !isHeading);
  const edge = texts.reduce((most, { words }) => Math.max(most, words?.to ?? 0), 0);
  const full = texts.filter(({ text, words }) => isLong(text) && (words?.to ?? 0) > edge - NEARLY);
  const joined: string[] = [];
  for (const [index, line] of lines.entries()) {
    const above = lines[index - 1];
    const text = joined.at(-1) ?? '';
    if (above && !line.hasGap && goesOn(above, line, edge, full.length >= FEW)) {
      joined[joined.length - 1] =
        /\p{L}-$/u.test(text) && isSmall(line.text)
          ? text.slice(0, -1) + line.text
          : `${text} ${line.text}`;
      continue;
    }
    if (line.hasGap) joined.push('');
    joined.push(line.isHeading ? `## ${line.text}` : line.text);
  }
  return joined;
}

const isLong = (text: string) => text.length >= LONG;
const isSmall = (text: string) => /^\p{Ll}/u.test(text);

/** Whether the first word of the next line had no room in the one above. */
function goesOn(above: Line, next: Line, edge: number, isBroken: boolean): boolean {
  if (!above.words || !next.words) return false;
  if (Math.abs(above.words.h - next.words.h) > above.words.h / 10) return false;
  if (above.isHeading || next.isHeading) return above.isHeading === next.isHeading;
  if (!isLong(above.text) || BEGINS_ITEM_RE.test(next.text)) return false;
  const letter = next.words.w / next.text.length;
  const [word = ''] = next.text.split(' ', 1);
  const hadRoom = above.words.to + (word.length + 2) * letter < edge; // Letters differ in width.
  return !hadRoom && (isSmall(next.text) || (isBroken && !above.text.endsWith(':')));
}
