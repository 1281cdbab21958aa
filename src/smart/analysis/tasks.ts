import { anywhere, atStart, wholly, wordPattern } from '@/model/text/wordPattern';
import { PERSON_WORDS } from '@/smart/vocabulary/prose';
import {
  FIGURES_OF_SPEECH,
  MILD_LEADS,
  NEED_LEADS,
  REMINDER_LEADS,
  SHOPPING_VERBS,
  VAGUE_OBJECTS,
} from '@/smart/vocabulary/tasks';
import { IMPERATIVE_RE } from './listKind';
import { list, type RowsProposal } from './proposal';
import { shopping } from './shopping';
import { splitSeries } from './splitSeries';
import {
  CLAUSE_WORD_RE,
  hasSentenceBreak,
  isOneClause,
  isOneLine,
  QUESTION_RE,
  stripEndPunct,
  words,
} from './textShape';

const NEED_LEAD_RE = wordPattern`^(${NEED_LEADS})\s+(\S.*)$`;
const LEADING_THEN_RE = /^(?:and\s+)?then\s+/i;
const VAGUE_TASK_RE = wordPattern`^\S+\s+${VAGUE_OBJECTS}$`;

/**
 * A sentence of things to do.
 *
 *     tasks('I need to call the bank, pay rent and book flights') // three under 'I need to'
 */
export function tasks(text: string): RowsProposal | null {
  if (!isOneClause(text)) return null;
  const [, lead, rest] = NEED_LEAD_RE.exec(text) ?? [];
  if (lead && rest) {
    const found = tasks(rest);
    return found && { ...found, intro: lead };
  }

  if (!IMPERATIVE_RE.test(text.replace(LEADING_THEN_RE, ''))) return null;
  const items = splitSeries(text)?.map((item) => item.replace(LEADING_THEN_RE, ''));
  if (!items || items.length < (/[,;]/.test(text) ? 2 : 3)) return null;
  const isList = items.every(isTask) && !items.every((item) => VAGUE_TASK_RE.test(item));
  return isList ? list('checklist', items) : null;
}

const isTask = (item: string) =>
  words(item) >= 2 && words(item) <= 8 && IMPERATIVE_RE.test(item) && !CLAUSE_WORD_RE.test(item);

const REMINDER_RE = wordPattern`^((?:please\s+)?(${REMINDER_LEADS}))\s+(\S.*)$`;
const SHOPPING_VERB_RE = atStart(SHOPPING_VERBS);
const PERSON_WORD_RE = anywhere(PERSON_WORDS);
const MILD_LEAD_RE = wholly(MILD_LEADS);
const FIGURE_OF_SPEECH_RE = atStart(FIGURES_OF_SPEECH);
const STATEMENT_RE =
  /\b(?:is|are|was|were|it['’]s|that['’]s|there['’]s)\b|^(?:so|too) (?:much|many)\b/i;

/**
 * The tasks after words such as 'Remember to'.
 *
 *     reminder('Remember to call the bank and pay the rent') // two under 'Remember to'
 */
export function reminder(text: string): RowsProposal | null {
  if (!isOneLine(text) || hasSentenceBreak(text) || QUESTION_RE.test(text)) return null;
  const [, intro, lead = '', rest = ''] = REMINDER_RE.exec(text) ?? [];
  if (!intro || (SHOPPING_VERB_RE.test(rest) && shopping(text))) return null;

  const items = splitSeries(rest);
  if (!items || items.some((item) => words(item) > 8 || PERSON_WORD_RE.test(item))) return null;
  if (MILD_LEAD_RE.test(lead) && FIGURE_OF_SPEECH_RE.test(items[0] ?? '')) return null;
  if (items.some((item) => STATEMENT_RE.test(item) && !IMPERATIVE_RE.test(item))) return null;
  return list('checklist', items, intro);
}

const ERRAND_RE =
  /^((?:(?:please|let['’]?s)\s+)?(?:go|head|pop|swing|drive|walk|ride)(?:\s+(?:over|down|back|out|up))?\s+to\s+([^,]+?)\s+and)\s+(\S.*)$/i;
const THEN_OR_AND_RE = /\b(?:then|and)\b/i;
const LATER_RE = /\b(?:then|after that)\b/i;

/**
 * Tasks at one place.
 *
 *     errandRun('Go to the bank and pay rent, get cash and ask for a card') // three under 'Go to … and'
 */
export function errandRun(text: string): RowsProposal | null {
  if (!isOneClause(text)) return null;
  const [, intro, place = '', rest = ''] = ERRAND_RE.exec(stripEndPunct(text)) ?? [];
  if (!intro || words(place) > 5 || THEN_OR_AND_RE.test(place) || LATER_RE.test(rest)) return null;
  const items = splitSeries(rest);
  const isList =
    items &&
    items.length >= 3 &&
    items.every((item) => words(item) <= 6 && !CLAUSE_WORD_RE.test(item));
  return isList ? list('checklist', items, intro) : null;
}
