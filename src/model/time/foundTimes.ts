import type { TextRange } from '../text/textRange';
import type { ClockTime } from './clockTime';
import { withColons } from './dottedTimes';
import { parseClockLabel } from './parseClockLabel';
import { verseRanges } from './verseRanges';

/** A clock time in a text, with its offsets there. */
export type FoundTime = ClockTime & { readonly start: number; readonly end: number };

// Longer numbers are taken whole, so that no part of one passes for a time: 7.10pm is no 10pm, and
// the recording position 1:10:15 no quarter past ten.
const LONG_NUMBER = '\\d+(?:\\.\\d+|:\\d+:\\d+)';
const CLOCK_TIME =
  '\\d\\d?(?::\\d\\d)?\\s?(?:[ap]m|[ap]\\.m\\.)|\\d\\d?:\\d\\d|noon|midday|midnight';
const TIME_RE = new RegExp(`\\b(?:${LONG_NUMBER}|(${CLOCK_TIME})(?!\\w|:\\d))`, 'gi');

const BEFORE_FIGURE_RE =
  /\b(?:dilut(?:e|ed|ion)|odds|ratio|scale|scores?)(?:\s(?:about|is|of|to|was))?:?\s$/i;
const AFTER_FIGURE_RE = /^\s?(?:min(?:s|utes?|uten)?\b|\/\s?km\b)/i;
const BETWEEN_FIGURES_RE = /^(?:,|\sand|\s?\/)?\s$/;
const BEFORE_WORD_RE = /^\s(?!and\b)\p{L}/iu;

/** Whether the digits are a ratio, a score, or how long something takes, or follow such a figure. */
function isFigure(text: string, { start, end }: TextRange, lastEnd: number): boolean {
  if (!/\d/.test(text.charAt(end - 1))) return false;
  const rest = text.slice(end, end + 8);
  return (
    BEFORE_FIGURE_RE.test(text.slice(Math.max(0, start - 20), start)) ||
    AFTER_FIGURE_RE.test(rest) ||
    (BETWEEN_FIGURES_RE.test(text.slice(lastEnd, start)) && !BEFORE_WORD_RE.test(rest))
  );
}

/**
 * Every clock time in a text. A bare number is none, and minutes need a colon, or the phone's own sign.
 * What only looks like one is none either: 'Scale 1:50', 'Read John 3:16'.
 *
 *     findTimes('Gym 7pm or 19:30') // 19:00 at offset 4 and 19:30 at offset 11
 */
export function findTimes(text: string): readonly FoundTime[] {
  const found: FoundTime[] = [];
  let figureEnd = Number.POSITIVE_INFINITY;
  for (const match of withColons(text).matchAll(TIME_RE)) {
    const [whole, written = ''] = match;
    const time = parseClockLabel(written)?.start.time;
    if (!time) continue;
    const range = { start: match.index, end: match.index + whole.length };
    if (isFigure(text, range, figureEnd)) figureEnd = range.end;
    else found.push({ ...range, ...time });
  }
  if (found.length === 0) return found;
  const verses = verseRanges(text);
  return found.filter(
    (time) => !verses.some(({ start, end }) => time.start > start && time.start < end),
  );
}
