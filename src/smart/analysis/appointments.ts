import { IMPERATIVE_RE } from './listKind';
import { list, type RowsProposal } from './proposal';
import { CLAUSE_WORD_RE, hasSentenceBreak, PAST_OPENER_RE, words } from './textShape';
import { holdsDate, holdsExactDate, holdsTime, isOnlyWhen } from './whenPhrases';

const REMIND_ME_RE = /^(?:please\s+)?remind me\b/i;
/** Only a line by itself: below others, it may be the end of a letter or of a diary. */
const DONT_FORGET_RE = /^(?:please\s+)?(?:remember to|do(?:n['’]?t| not) forget)\b/i;
/** 'Remind me why we open at 8am?', 'Call was at 3pm' */
const NO_TASK_RE = /\?$|\s(?:is|are|was|were|broke|closed|rang|came)\b/i;

/**
 * A checklist of lines with a time, since only list items have reminders. Matches if the user asks to be reminded, or if
 * the lines are a day's tasks and appointments.
 *
 *     appointments(['Remind me to call mum at 8pm']) // a checklist of one
 *     appointments(['Call Jo 3pm', 'dentist tomorrow 6pm']) // a checklist of both
 *     appointments(['Call the bank at 3pm', 'Buy bread']) // a checklist of both
 */
export function appointments(lines: readonly string[]): RowsProposal | null {
  if (lines.some((line) => words(line) > 12 || hasSentenceBreak(line))) return null;
  const isAsked = lines
    .filter(isToCome)
    .some((line) => REMIND_ME_RE.test(line) || (lines.length === 1 && DONT_FORGET_RE.test(line)));
  if (!isAsked && !isDaysList(lines)) return null;
  const [first = '', ...rest] = lines;
  const isHeaded = !isToCome(first) && areDates(rest);
  return isHeaded ? list('checklist', rest, first) : list('checklist', lines);
}

/** Whether lines such as 'Tue 22 June 9.30' only tell when. The line above them tells what: 'Chemo'. */
export const areDates = (lines: readonly string[]): boolean =>
  lines.length > 1 &&
  lines.every((line) => holdsTime(line) && holdsExactDate(line) && isOneMoment(line));

const isOneMoment = (line: string) => isOnlyWhen(line) && !/[-–—]/.test(line);

/**
 * Whether several lines are tasks and appointments, at least one of them with a time. Appointments without any task must
 * name a day. If two or more have a time, up to half of the lines may be neither.
 */
function isDaysList(lines: readonly string[]): boolean {
  const timed = lines.filter(isToCome);
  const others = lines.filter((line) => !isToCome(line));
  if (lines.length < 2 || timed.length === 0 || others.some(isProse)) return false;
  const loose = others.filter((line) => !IMPERATIVE_RE.test(line)).length;
  return (
    (loose === 0 || (timed.length >= 2 && loose * 2 <= lines.length)) &&
    lines.some((line) => IMPERATIVE_RE.test(line) || holdsDate(line))
  );
}

const isNoTask = (line: string) => PAST_OPENER_RE.test(line) || NO_TASK_RE.test(line);

const isToCome = (line: string) => holdsTime(line) && !isNoTask(line);

const isProse = (line: string) =>
  isNoTask(line) || (CLAUSE_WORD_RE.test(line) && !IMPERATIVE_RE.test(line));
