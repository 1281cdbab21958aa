import { isGreeting } from './keepOut';
import { IMPERATIVE_RE } from './listKind';
import { list, type RowsProposal } from './proposal';
import { CLAUSE_WORD_RE, hasSentenceBreak, PAST_OPENER_RE, words } from './textShape';
import { endsWithDate, holdsDate, holdsExactDate, holdsTime, isOnlyWhen } from './whenPhrases';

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
  const [first = '', ...rest] = lines;
  if (isGreeting(first)) return null;
  if (lines.some((line) => words(line) > 12 || hasSentenceBreak(line))) return null;
  // 'Sat 19 June' is the day of the lines below it.
  const isHeaded =
    !isToCome(first) && (isOnlyWhen(first) || areMoments(rest) || isDayOfEvent(first, rest));
  const items = isHeaded ? rest : lines;
  const isAsked = items
    .filter(isToCome)
    .some((line) => REMIND_ME_RE.test(line) || (items.length === 1 && DONT_FORGET_RE.test(line)));
  if (!isAsked && !isDaysList(items, isHeaded)) return null;
  return list('checklist', items, isHeaded ? first : null);
}

/**
 * Whether the first line names the day of all others: 'Funeral Tuesday' above 'car 10:15' and 'church 11:00'. Above
 * tasks such as 'call Jo 19:00', it may be one of them.
 */
export const isDayOfEvent = (first: string, rest: readonly string[]): boolean =>
  rest.length > 1 &&
  endsWithDate(first) &&
  !IMPERATIVE_RE.test(first) &&
  rest.every((line) => isToCome(line) && !holdsDate(line) && !isTask(line));

/** 'Meet 9:15' tells when an event begins, 'meet Jo 9:15' is something to do. */
const isTask = (line: string) => IMPERATIVE_RE.test(line) && !/^meet (?:at )?\d/i.test(line);

/** Whether lines such as 'Tue 22 June 9.30' only tell when. The line above them tells what: 'Chemo'. */
export const areMoments = (lines: readonly string[]): boolean =>
  lines.length > 1 && lines.every(isMoment);

const isMoment = (line: string) =>
  holdsTime(line) && holdsExactDate(line) && isOnlyWhen(line) && !/[-–—]/.test(line);

/**
 * Whether several lines are tasks and appointments, at least one of them with a time. If two or more have a time, up to
 * half of the lines may be neither. Without any task, it is only a third, and a day must be named in or above them.
 */
function isDaysList(lines: readonly string[], isHeaded: boolean): boolean {
  const timed = lines.filter(isToCome);
  const others = lines.filter((line) => !isToCome(line));
  if (lines.length < 2 || timed.length === 0 || others.some(isProse)) return false;
  const loose = others.filter((line) => !IMPERATIVE_RE.test(line)).length;
  const holdsTask = lines.some((line) => IMPERATIVE_RE.test(line) || ALARM_RE.test(line));
  if (!holdsTask && !isHeaded && !lines.some(holdsDate)) return false;
  return loose === 0 || (timed.length >= 2 && loose * (holdsTask ? 2 : 3) <= lines.length);
}

/** 'Alarm 5:30', 'up at 6' */
const ALARM_RE = /^(?:alarm|up)\s(?:at\s)?\d/i;

const isNoTask = (line: string) => PAST_OPENER_RE.test(line) || NO_TASK_RE.test(line);

const isToCome = (line: string) => holdsTime(line) && !isNoTask(line);

const isProse = (line: string) =>
  isNoTask(line) || (CLAUSE_WORD_RE.test(line) && !IMPERATIVE_RE.test(line));
