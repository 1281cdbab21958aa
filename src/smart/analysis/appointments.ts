import { atStart } from '@/model/text/wordPattern';
import { PAST_VERBS } from '@/smart/vocabulary/prose';
import { IMPERATIVE_RE } from './listKind';
import { list, type RowsProposal } from './proposal';
import { CLAUSE_WORD_RE, hasSentenceBreak, words } from './textShape';
import { holdsDate, holdsTime } from './whenPhrases';

const REMIND_ME_RE = /^(?:please\s+)?remind me\b/i;
/** 'Remind me why we open at 8am?', 'Call was at 3pm' */
const NO_TASK_RE = /\?$|\s(?:is|are|was|were|broke|closed|rang|came)\b/i;
const PAST_RE = atStart(PAST_VERBS);
const isPast = (line: string) => PAST_RE.test(line) && !IMPERATIVE_RE.test(line);

/**
 * A checklist for things with a time to be reminded of, since only list items have reminders. Matches if the user
 * asks to be reminded, if several appointments include a task or one for another day, or if they stand among tasks.
 *
 *     appointments(['Remind me to call mum at 8pm']) // a checklist of one
 *     appointments(['Call Jo 3pm', 'dentist tomorrow 6pm']) // a checklist of both
 *     appointments(['Call the bank at 3pm', 'Buy bread']) // a checklist of both
 */
export function appointments(lines: readonly string[]): RowsProposal | null {
  if (lines.some((line) => words(line) > 12 || hasSentenceBreak(line))) return null;
  const isAsked = lines.some((line) => REMIND_ME_RE.test(line) && isToCome(line));
  const areAllTimed = lines.length > 1 && lines.every(isToCome);
  const areToDo = lines.some((line) => holdsDate(line) || IMPERATIVE_RE.test(line));
  return isAsked || (areAllTimed && areToDo) || isDaysList(lines) ? list('checklist', lines) : null;
}

/** Whether things with a time stand among tasks. If several have one, up to half of the lines may be neither. */
function isDaysList(lines: readonly string[]): boolean {
  const timed = lines.filter(isToCome);
  const others = lines.filter((line) => !isToCome(line));
  const loose = others.filter((line) => !IMPERATIVE_RE.test(line));
  if (timed.length === 0 || others.length === 0 || others.some(isTold)) return false;
  if (loose.length === 0) return true;
  const isTaskList = lines.some((line) => IMPERATIVE_RE.test(line));
  return isTaskList && timed.length >= 2 && loose.length * 2 <= lines.length;
}

const isTold = (line: string) =>
  isPast(line) || NO_TASK_RE.test(line) || (CLAUSE_WORD_RE.test(line) && !IMPERATIVE_RE.test(line));

const isToCome = (line: string) => holdsTime(line) && !isPast(line) && !NO_TASK_RE.test(line);
