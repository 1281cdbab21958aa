import { phoneSpeaks } from '../text/phoneLocale';
import type { TextRange } from '../text/textRange';
import { type ClockTime, MORNING } from './clockTime';
import { COUNTS, DAY_NAME } from './dayWords';
import { withColons } from './dottedTimes';
import { neutralLabel } from './neutralLabel';
import { parseClockLabel, startOf } from './parseClockLabel';
import { verseRanges } from './verseRanges';

/** A clock time in a text, with its offsets there. */
export type FoundTime = ClockTime &
  TextRange & {
    /** The time in digits, if the text has it in words: '3:30' for "half past three". */
    readonly figures?: string;
  };

// Matches longer numbers completely, so that no part of them counts as a time: the recording position 1:10:15 isn't
// 10:15. A dot needs an am or pm, since "7.30" may be a price.
const HALF = '\\s?(?:[ap]m|[ap]\\.m\\.)';
const LONG_NUMBER = `\\d+(?:\\.\\d+(?!\\d|${HALF})|:\\d+:\\d+)`;
const CLOCK_TIME = `\\d\\d?(?:[:.]\\d\\d)?${HALF}|(?<![$€£])\\d{3,4}[ap]m|\\d\\d?:\\d\\d(?:hrs?)?|(?:12\\s)?(?:noon|midday|midnight)`;
const TIME_RE = new RegExp(`\\b(?:${LONG_NUMBER}|(${CLOCK_TIME})(?!\\w|[:.]\\d))`, 'gi');

const BEFORE_FIGURE_RE =
  /\b(?:dilut(?:e|ed|ion)|mix|odds|plank|ratio|scale|score[ds]?)(?:\s(?:about|is|of|to|was))?:?\s$/i;
/** 'Lost 21:19', 'beat Dave 21:15', 'ran 5k in 22:45', 'marathon in 3:45' */
const RESULT_RE =
  /\b(?:(?:lost|won|drew|beat)(?:\s\p{L}+)?|(?:ran|swam|rowed|cycled|rode|finished)\s(?:\S+\s){0,3}in|(?:\d\w*|marathon|miles?)\sin)\s$/iu;
const AFTER_FIGURE_RE =
  /^\s?(?:(?:min(?:s|utes?|uten)?|format|ratio|aspect|parts|odds|screen(?!\s\d))\b|\/\s?km\b)/i;
const BETWEEN_FIGURES_RE = /^(?:,|\sand|\s?\/)?\s$/;
const BEFORE_WORD_RE = /^\s(?!and\b)\p{L}/iu;

/** Whether the digits are a ratio, a score or a duration. */
function isFigure(text: string, { start, end }: TextRange, lastEnd: number): boolean {
  if (!/\d/.test(text.charAt(end - 1))) return false;
  const before = text.slice(Math.max(0, start - 30), start);
  const rest = text.slice(end, end + 12);
  return (
    BEFORE_FIGURE_RE.test(before) ||
    RESULT_RE.test(before) ||
    AFTER_FIGURE_RE.test(rest) ||
    (BETWEEN_FIGURES_RE.test(text.slice(lastEnd, start)) && !BEFORE_WORD_RE.test(rest))
  );
}

/** Every time in words has one of these. Most lines don't, and need only this quick test. */
const SPOKEN_HINT = 'past |quarter |half |(?:five|ten|twenty) to |clock';
const MAY_BE_SPOKEN_RE = new RegExp(`${SPOKEN_HINT}|\\dish|\\bat {1,2}\\d|\\d tonight|@`, 'i');
const MINUTES: ReadonlyMap<string, number> = new Map([
  ['half', 30],
  ['quarter', 15],
  ['five', 5],
  ['ten', 10],
  ['twenty', 20],
]);
const HOUR = '(\\d\\d?|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve)';
const SPOKEN_RE = new RegExp(
  `\\b(?:(${[...MINUTES.keys()].join('|')}|5|10|20) (past |to )?)?${HOUR}(-?ish|\\s?o['’]?\\s?clock)?\\b`,
  'gi',
);
/** The end of a line or a clause, which may follow a time. */
const CLAUSE_END = '\\s*(?:$|\\n|[,;!?)])|\\.(?!\\d)';
/** Words that may follow a time: 'at 7 on Friday'. */
const WORD_AFTER_TIME = `on|with|this|next|${DAY_NAME}`;
/** What follows 'ten to 12' or '10ish' if it is a time, unlike 'ten to 12 weeks' and '10ish people'. */
const AFTER_TIME_RE = new RegExp(`^(?:${CLAUSE_END}|\\s(?:at|for|${WORD_AFTER_TIME})\\b)`, 'i');
/** 'half 3 lemons', 'half 10 kg', 'half 2-1' */
const HALF_OF_RE =
  /^(?:\s(?:\p{L}+s|k?g|m?l|cup|inch|lemon|litre|mile|onion|pint|tin|tsp|tbsp)\b|[-–:.,%]\S)/iu;
/** In front of the hour in 'Pub 8 tonight', but not in 'Dinner for 6 tonight' */
const BEFORE_TONIGHT =
  '(?<=[a-z]\\s)(?<!\\b(?:at|for|need|only|or|to)\\s)(?=(?:[5-9]|1[01])\\stonight\\b)';
/** 'Dinner at 7', 'Tonight at 9', but neither '3 at 5 each' nor 'Lunch at 5 Elm Road'. */
const BARE_HOUR_RE = new RegExp(
  `(?:(?<!\\b(?:aged?|capped|good|looks?|looked|looking|priced?|set|stays?|stuck)\\s)\\bat\\s{1,2}|@\\s?|${BEFORE_TONIGHT})` +
    `(1[0-2]|[1-9])(?=${CLAUSE_END}|\\s(?:in the (?:morning|afternoon|evening)|${WORD_AFTER_TIME})\\b)`,
  'gi',
);

/** 'half past three', 'quarter to 9', "11 o'clock", 'at 9': the first such time after the start of the morning. */
function spokenTimes(text: string): readonly FoundTime[] {
  if (!MAY_BE_SPOKEN_RE.test(text)) return [];
  const bareHours = Array.from(text.matchAll(BARE_HOUR_RE), ({ 0: whole, 1: hour = '', index }) => {
    const end = index + whole.length;
    return timeFrom(`${hour}:00`, { start: end - hour.length, end });
  });
  const phrases = Array.from(text.matchAll(SPOKEN_RE), (match) => {
    const end = match.index + match[0].length;
    const figures = spokenFigures(match, text.slice(end));
    return figures ? timeFrom(figures, { start: match.index, end }) : null;
  });
  return [...bareHours, ...phrases].filter((time) => time !== null);
}

/** '3:30' for 'half past three'. Null if the phrase is no time. */
function spokenFigures(match: RegExpExecArray, rest: string): string | null {
  const [part = '', side = '', named = '', ending = ''] = match
    .slice(1)
    .map((word = '') => word.trim().toLowerCase());
  const hour = COUNTS.get(named) ?? Number(named);
  if (hour < 1 || hour > 12) return null;
  const isClear =
    side === 'past' || (side === 'to' && part === 'quarter') || ending.endsWith('clock');
  // 'Pub half 7' is 7:30 in English, but 6:30 in German and Dutch.
  const isHalf = part === 'half' && side === '' && phoneSpeaks('en') && !HALF_OF_RE.test(rest);
  const isOpen = (side === 'to' || ending !== '') && AFTER_TIME_RE.test(rest);
  if (!isClear && !isHalf && !isOpen) return null;

  const minutes = MINUTES.get(part) ?? Number(part);
  const total = hour * 60 + (side === 'to' ? -minutes : minutes);
  return `${Math.floor(total / 60) || 12}:${String(total % 60).padStart(2, '0')}`;
}

function timeFrom(figures: string, range: TextRange): FoundTime | null {
  const time = startOf(neutralLabel(figures, 0, '12', MORNING));
  return time && { ...range, figures, ...time };
}

const MAY_HOLD_RE = new RegExp(`\\d|noon|midday|midnight|${SPOKEN_HINT}`, 'i');

/** A quick test, which saves most searches for times. */
export const mayHoldTime = (text: string): boolean => MAY_HOLD_RE.test(text);

/**
 * Every clock time in a text. A number alone only counts after "at". Minutes need a colon, the phone's own sign, or a
 * dot with a day, am or pm beside it. Other numbers with a colon are left out: 'Scale 1:50', 'Read John 3:16'.
 *
 *     findTimes('Gym 7pm or 19:30') // 19:00 at offset 4 and 19:30 at offset 11
 *
 * `isBelowDay` tells that the line above names the day.
 */
export function findTimes(text: string, isBelowDay = false): readonly FoundTime[] {
  const found: FoundTime[] = [];
  if (!mayHoldTime(text)) return found;
  let figureEnd = Number.POSITIVE_INFINITY;
  for (const match of withColons(text, isBelowDay).matchAll(TIME_RE)) {
    const [whole, written = ''] = match;
    const time = parseClockLabel(written.replace(/hrs?$/i, ''))?.start.time;
    if (!time) continue;
    const range = { start: match.index, end: match.index + whole.length };
    if (isFigure(text, range, figureEnd)) figureEnd = range.end;
    else found.push({ ...range, ...time });
  }
  const spoken = spokenTimes(text);
  if (spoken.length > 0) found.push(...spoken);
  if (found.length === 0) return found;
  if (spoken.length > 0) found.sort((a, b) => a.start - b.start);
  const verses = verseRanges(text);
  return found.filter(
    (time) => !verses.some(({ start, end }) => time.start > start && time.start < end),
  );
}
