import { splitTimeLabel } from '@/model/time/timeLabels';
import { analyzeAll } from '@/smart/analysis/analyzeAll';
import { isGrocery } from '@/smart/analysis/groceries';
import { isLetter } from '@/smart/analysis/keepOut';
import { IMPERATIVE_RE } from '@/smart/analysis/listKind';
import { isMarked } from '@/smart/analysis/markedLines';
import { DATE_LINE_RE } from './dateLine';
import { isFurniture } from './furniture';

// Finds headings in plain text, which rarely marks them. What follows a line tells whether it is one: lists have
// short lines, too.

const LONGEST = 48;
const MOST_WORDS = 6;
const ENDS_SENTENCE_RE = /[.!?,;]$/;
const LABEL_AND_VALUE_RE = /:\s+\S/;
/** A time, or a count before words. */
const NUMBER_FIRST_RE = /^\d{1,2}(?:[:.]\d{2})?(?: ?(?:am|pm))?\b/i;
const SMALL_WORD_RE = /^(?:and|or|of|the|a|to|for|in|on|at|&)$/i;
const TABLE_ROW_RE = /^\|.*\|$/;

/** Lines without a blank line between them. */
type Group = { readonly start: number; readonly lines: readonly string[] };

/** The indexes of lines that are headings. The file name may show which one is the title. */
export function plainHeadings(text: readonly string[], fileName = ''): ReadonlySet<number> {
  const groups = groupsOf(text);
  const titled = groups.flatMap(({ lines: [first = '', ...below] }) =>
    below.length > 0 && looksLikeTitle(first) ? first : [],
  );
  const areHeaded =
    titled.length > 1 &&
    !titled.some((line) => isGrocery(line) || IMPERATIVE_RE.test(line)) &&
    !isLetter(groups.flatMap(({ lines }) => lines));
  const name = fileName.replace(/\.\w+$/, '').toLowerCase();
  const headings = new Set(daysOf(groups));
  for (const [index, { start, lines }] of groups.entries()) {
    const isTitle = (line: string) =>
      lines.length === 1
        ? isMore(groups[index + 1])
        : looksLikeTitle(line) &&
          (areHeaded || !lines.every(isShort) || line.toLowerCase() === name || headsList(lines));
    const areShouted = lines.length > 2 && lines.every(isShouted);
    for (const [at, line] of lines.entries()) {
      const heads =
        isMarkedHeading(lines, at, areShouted) || (at === 0 && !isLetter([line]) && isTitle(line));
      if (heads && mayHead(line)) headings.add(start + at);
    }
  }
  return headings;
}

function groupsOf(text: readonly string[]): readonly Group[] {
  const groups: { start: number; lines: string[] }[] = [];
  for (const [at, line] of text.entries()) {
    if (line.trim() === '' || isFurniture(line.trim())) continue;
    const last = groups.at(-1);
    if (last && last.start + last.lines.length === at) last.lines.push(line.trim());
    else groups.push({ start: at, lines: [line.trim()] });
  }
  return groups;
}

/** The indexes of dates above the plan for that day. A single date is about the whole text. */
function daysOf(groups: readonly Group[]): readonly number[] {
  const days = groups.flatMap(({ start, lines }, index) =>
    lines.flatMap((line, at) => {
      if (!DATE_LINE_RE.test(line)) return [];
      const below = lines[at + 1] ?? groups[index + 1]?.lines[0];
      if (below === undefined || DATE_LINE_RE.test(below)) return [];
      return at === 0 || splitTimeLabel(below) ? start + at : [];
    }),
  );
  return days.length > 1 ? days : [];
}

/**
 * Whether there is enough text below a single line to make it a heading. Otherwise it may be an item in a list with
 * blank lines.
 */
const isMore = (below: Group | undefined) =>
  below !== undefined && (below.lines.length > 1 || !isShort(below.lines[0] ?? ''));

function mayHead(line: string): boolean {
  const isOther = LABEL_AND_VALUE_RE.test(line) || DATE_LINE_RE.test(line) || isRow(line);
  return isBrief(line) && !isOther && !NUMBER_FIRST_RE.test(line);
}

const isBrief = (line: string) =>
  line.length <= LONGEST && !ENDS_SENTENCE_RE.test(line) && line.split(/\s+/).length <= MOST_WORDS;

const isRow = (line: string) => isMarked(line) || TABLE_ROW_RE.test(line);

/** Whether a line can be an item of a list without marks. */
const isShort = (line: string) =>
  isBrief(line) &&
  !isRow(line) &&
  !line.includes(':') &&
  !DATE_LINE_RE.test(line) &&
  splitTimeLabel(line) === null;

/** "Bathroom:", "BATHROOM", or a name between the marked rows of two lists. */
function isMarkedHeading(lines: readonly string[], at: number, areShouted: boolean): boolean {
  const first = lines[0] ?? '';
  const line = lines[at] ?? '';
  const above = lines[at - 1];
  const below = lines[at + 1] ?? '';
  if (isRow(below)) return above === undefined || (isRow(above) && looksLikeTitle(line));
  // In running text, a line with a colon or in capitals is part of a sentence.
  if (above !== undefined && !isBrief(above) && !isRow(above)) return false;
  if (line.endsWith(':')) return true;
  if (areShouted || !isShouted(line)) return false;
  // In a list, "HDMI" is an item, and so is "LONDON" in an address.
  return at === 0 || ((first.endsWith(':') || isShouted(first)) && /\p{L}{5}/u.test(line));
}

function isShouted(text: string): boolean {
  const letters = text.match(/\p{L}/gu) ?? [];
  return letters.length >= 3 && letters.every((letter) => letter === letter.toUpperCase());
}

function looksLikeTitle(line: string): boolean {
  const words = line.split(/\s+/);
  const inTitleCase = words.every((word) => !/^\p{Ll}/u.test(word) || SMALL_WORD_RE.test(word));
  return (
    (words.length <= 4 && inTitleCase) ||
    (words.length <= 3 && /^\p{Lu}/u.test(line) && !/\d/.test(line))
  );
}

/** "Groceries" above "Milk" and "Eggs", but not "Milk" above "Eggs" and "Bread". */
function headsList(lines: readonly string[]): boolean {
  const [first = '', ...things] = lines;
  if (things.every((thing) => /^\p{Ll}/u.test(thing))) return /^\p{Lu}/u.test(first);
  return analyzeAll(lines.join('\n'))?.[0]?.intro === first;
}
