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

/**
 * Every clock time in a text. A bare number is none, and minutes need a colon, or the phone's own sign.
 * A verse of the Bible is none either.
 *
 *     findTimes('Gym 7pm or 19:30') // 19:00 at offset 4 and 19:30 at offset 11
 */
export function findTimes(text: string): readonly FoundTime[] {
  const found: FoundTime[] = [];
  for (const match of withColons(text).matchAll(TIME_RE)) {
    const [whole, written = ''] = match;
    const time = parseClockLabel(written)?.start.time;
    if (time) found.push({ start: match.index, end: match.index + whole.length, ...time });
  }
  if (found.length === 0) return found;
  const verses = verseRanges(text);
  return found.filter(
    (time) => !verses.some(({ start, end }) => time.start > start && time.start < end),
  );
}
