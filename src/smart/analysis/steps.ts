import { anywhere, atStart, wordPattern } from '@/model/text/wordPattern';
import { PAST_VERBS, PRONOUNS } from '@/smart/vocabulary/prose';
import { FIRST_STEPS, NEXT_STEPS, ORDINAL_STEPS } from '@/smart/vocabulary/steps';
import { TASK_VERBS } from '@/smart/vocabulary/tasks';
import { IMPERATIVE_RE } from './listKind';
import { isMarked } from './markedLines';
import { list, type RowsProposal } from './proposal';
import {
  hasSentenceBreak,
  isOneClause,
  isOneLine,
  linesOf,
  NARRATIVE_OPENER_RE,
  PAST_OPENER_RE,
  stripEndPunct,
  words,
} from './textShape';

const FIRST_NUMBER_RE = /(?:^|\s)1[.)]\s/;
const INLINE_NUMBER_RE = /(^|\s)(\d{1,2})[.)]\s+(?=\S)/g;
const LAST_WORD_RE = /(?:^|\s)([a-z]+)$/i;
const ENDING_SIGN_RE = /\s*[,;]$/;

/**
 * Numbers within one line.
 *
 *     numberedInline('Top films 1. Alien 2. Heat') // a numbered list under 'Top films'
 */
export function numberedInline(text: string): RowsProposal | null {
  if (!isOneLine(text) || !FIRST_NUMBER_RE.test(text)) return null;
  const all = [...text.matchAll(INLINE_NUMBER_RE)];
  const numbers = all.slice(all.findIndex((match) => match[2] === '1'));
  if (numbers.length < 2 || numbers.some((match, index) => Number(match[2]) !== index + 1)) {
    return null;
  }
  const lead = text.slice(0, numbers[0]?.index).trim();
  if (words(lead) > 8) return null;
  const items = numbers.map((match, index) =>
    text
      .slice(match.index + match[0].length, numbers[index + 1]?.index)
      .trim()
      .replace(ENDING_SIGN_RE, ''),
  );
  return withoutRepeatedWord(lead, items) ?? list('numbered', items, lead);
}

/** 'Day 1. arrive Day 2. explore': the word before each number is repeated. */
function withoutRepeatedWord(lead: string, items: readonly string[]): RowsProposal | null {
  const word = LAST_WORD_RE.exec(lead)?.[1];
  if (!word) return null;
  const ending = new RegExp(`\\s${word}$`, 'i');
  if (!items.slice(0, -1).every((item) => ending.test(item))) return null;
  const bare = items.map((item, index) =>
    index < items.length - 1 ? item.replace(ending, '').trim().replace(ENDING_SIGN_RE, '') : item,
  );
  const intro = lead
    .slice(0, -word.length)
    .trim()
    .replace(/\s*[:–-]$/, '');
  return list('numbered', bare, intro);
}

const JOINT_RE = /(?:,\s*|\s)(?:and after that|after that|and then|then)\s/i;
const TOLD_RE = /\b(?:was|were|said|went|is|are)\b/i;
/** 'the oven caught fire' */
const PAST_RE = anywhere(PAST_VERBS);
const JOURNEY_RE =
  /^((?:go|head|drive|walk|run|pop|swing|ride|cycle)(?:\s+(?:over|down|back|out|up))?\s+to)\s+(\S.*)$/i;
const FIRST_RE = /^(?:first of all|firstly|first|to start),?\s+(\S.*)$/i;
const SPEAKER_RE = atStart(PRONOUNS);

/**
 * Tasks joined by 'then'.
 *
 *     thenChain('Go to the bank then the post office then home') // three places under 'Go to'
 */
export function thenChain(text: string): RowsProposal | null {
  if (!isOneClause(text)) return null;
  const [first = '', ...later] = stripEndPunct(text)
    .split(JOINT_RE)
    .map((part) => part.trim());
  if (later.length < 2 || later.some((part) => part === '' || words(part) > 7)) return null;
  if (first === '' || words(first) > 9) return null;
  if (PAST_OPENER_RE.test(first) || NARRATIVE_OPENER_RE.test(first) || TOLD_RE.test(first)) {
    return null;
  }
  if (later.some((part) => PAST_RE.test(part) && !IMPERATIVE_RE.test(part))) return null;

  const [, journey, place = ''] = JOURNEY_RE.exec(first) ?? [];
  if (journey && words(place) <= 3) return list('checklist', [place, ...later], journey);
  const step = FIRST_RE.exec(first)?.[1];
  if (!step) return list('checklist', [first, ...later]);
  const isTold = PAST_OPENER_RE.test(step) || SPEAKER_RE.test(step);
  return isTold ? null : list('numbered', [step, ...later]);
}

const FIRST_STEP_RE = atStart(FIRST_STEPS);
const NEXT_STEP_RE = atStart(NEXT_STEPS);
const ORDINAL_RE = atStart(ORDINAL_STEPS);
/** 'Next, the eggs', 'Next add the eggs' */
const ORDINAL_STEP_RE = wordPattern`^${ORDINAL_STEPS}(?:\s*[,:]|\s+${TASK_VERBS})`;
const STEP_NUMBER_RE = /^step\s*\d/i;
const TELLER_RE = /^(?:i|we|he|she|they|it|there)(?:['’](?:m|ve|d|ll|s|re))?(?!\w)/i;
/** Only a full stop before a space ends a sentence, not the one in '1.5 cups'. */
const SENTENCE_RE = /\S.*?(?:[.!?]+(?=\s|$)|$)/g;

/**
 * Sentences or lines with words for their order, such as 'first' and 'then'.
 *
 *     stepWords('First mix the flour. Then add eggs. Bake it.') // a numbered list of the sentences
 */
export function stepWords(text: string): RowsProposal | null {
  if (isOneLine(text) && !hasSentenceBreak(text)) return null;
  const lines = linesOf(text);
  const entries = lines.length >= 3 ? lines : sentencesOf(text);
  if (entries.length < 3 || entries.length > 30) return null;
  if (entries.some((entry) => words(entry) > 30 || isTold(entry) || hasOwnPlace(entry)))
    return null;

  const isFirst = FIRST_STEP_RE.test(entries[0] ?? '');
  const next = entries.filter(isNextStep);
  const numbered = entries.filter((entry) => STEP_NUMBER_RE.test(entry));
  const isList = next.length >= (isFirst ? 1 : 2) || numbered.length >= 2;
  return isList ? list('numbered', entries) : null;
}

const isNextStep = (entry: string) =>
  NEXT_STEP_RE.test(entry) && (!ORDINAL_RE.test(entry) || ORDINAL_STEP_RE.test(entry));

/** A heading, or an item of a list that is there already. */
const hasOwnPlace = (entry: string) => entry.endsWith(':') || isMarked(entry);

const sentencesOf = (text: string) => text.replaceAll('\n', ' ').match(SENTENCE_RE) ?? [];

function isTold(entry: string): boolean {
  const afterFirst = FIRST_STEP_RE.replace(entry, '').replace(/^[,\s]+/, '');
  return TELLER_RE.test(NEXT_STEP_RE.replace(afterFirst, '').replace(/^[,\s]+/, ''));
}
