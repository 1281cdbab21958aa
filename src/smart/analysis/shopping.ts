import { atEnd, atStart, wholly, wordPattern } from '@/model/text/wordPattern';
import {
  ERRAND_TAILS,
  OBJECT_OPENERS,
  SHOPPING_JOINTS,
  SHOPPING_PARTICLES,
  SHOPPING_VERBS,
  TRAILING_ADVERBS,
  VAGUE_ITEMS,
  VERBS_ALSO_THINGS,
} from '@/smart/vocabulary/tasks';
import { IMPERATIVE_RE } from './listKind';
import { list, type RowsProposal } from './proposal';
import { splitSeries } from './splitSeries';
import { CLAUSE_WORD_RE, isOneClause, sentenceStarts, stripEndPunct, words } from './textShape';

const VERB_RE = wordPattern`\b${SHOPPING_VERBS}\s+`;
const PARTICLE_RE = atStart(SHOPPING_PARTICLES);
const JOINT_RE = atEnd(SHOPPING_JOINTS);
const THEN_RE = /\bthen\b/i;
const ERRAND_TAIL_RE = wordPattern`\s${ERRAND_TAILS}$`;
const VAGUE_ITEM_RE = wholly(VAGUE_ITEMS);
const TRAILING_ADVERB_RE = wholly(TRAILING_ADVERBS);
const THING_OR_TASK_RE = atStart(VERBS_ALSO_THINGS);
const TASK_WITH_OBJECT_RE = wordPattern`^\S+\s+${OBJECT_OPENERS}`;

/** A task or a need of another person: 'Tom needs a haircut', 'Tom to call the bank' */
const SOMEBODY_DOES_RE = /\b(?:needs|wants|has)\b|^\p{Lu}\p{L}* to\b/u;

/**
 * What a sentence says to buy, get or bring.
 *
 *     shopping('Buy milk, eggs and bread') // a checklist: milk, eggs, bread
 */
export function shopping(text: string): RowsProposal | null {
  if (!VERB_RE.test(text) || !isOneClause(text)) return null;
  for (const verb of VERB_RE.matchAll(text)) {
    const before = text.slice(0, verb.index);
    if (words(before) > 7) return null;
    if (before.trim() && !JOINT_RE.test(before.trimEnd()) && !isOwnNeed(before, verb[0])) continue;
    const found = listAfter(before, verb[0].trim(), text.slice(verb.index + verb[0].length));
    if (found) return found;
  }
  return null;
}

/** 'I need milk', 'We need milk' */
const isOwnNeed = (before: string, verb: string) =>
  /^(?:i|we)$/i.test(before.trim()) && /^need\s/i.test(verb);

function listAfter(before: string, verb: string, typed: string): RowsProposal | null {
  const after = stripEndPunct(typed);
  if (after === '' || PARTICLE_RE.test(after) || THEN_RE.test(after)) return null;
  const tail = ERRAND_TAIL_RE.exec(after)?.[0].trim();
  const items = splitSeries(tail ? after.slice(0, -tail.length) : after);
  if (!items || items.some((item) => SOMEBODY_DOES_RE.test(item))) return null;
  if (haveOwnVerbs(items.slice(1))) return tasksAfter(before, verb, after);

  const isList =
    items.every(
      (item) => words(item) <= 5 && !CLAUSE_WORD_RE.test(item) && !VAGUE_ITEM_RE.test(item),
    ) && !TRAILING_ADVERB_RE.test(items.at(-1) ?? '');
  if (!isList) return null;
  const lead = before.trim() ? before + verb : tail ? verb : '';
  return list('checklist', items, [lead, tail].filter(Boolean).join(' '));
}

/** Whether tasks follow among the things to buy: 'post the parcel', but 'phone charger' is a thing. */
function haveOwnVerbs(items: readonly string[]): boolean {
  const tasks = items.filter((item) => IMPERATIVE_RE.test(item) && words(item) >= 2);
  return (
    tasks.length >= 2 ||
    tasks.some((item) => !THING_OR_TASK_RE.test(item) || TASK_WITH_OBJECT_RE.test(item))
  );
}

/** Other tasks follow, each with its own verb. So the first item keeps the shopping verb. */
function tasksAfter(before: string, verb: string, after: string): RowsProposal | null {
  const items = splitSeries(`${verb} ${after}`);
  const isList =
    items &&
    items.length >= 3 &&
    items.every((item) => words(item) <= 8 && !CLAUSE_WORD_RE.test(item));
  return isList ? list('checklist', items, before.trim()) : null;
}

/** How far into a text a shopping sentence may begin. */
const MAX_STORY = 600;

/**
 * A shopping sentence at the end of a text. The sentences before it stay above its list.
 *
 *     shoppingAtEnd('Big day. Buy eggs and milk') // a checklist under 'Big day.'
 */
export function shoppingAtEnd(text: string): RowsProposal | null {
  const start = Math.max(0, text.lastIndexOf('\n') + 1, ...sentenceStarts(text));
  if (start === 0 || start > MAX_STORY) return null;
  const found = shopping(text.slice(start));
  if (!found) return null;
  const story = text.slice(0, start);
  return { ...found, intro: found.intro ? story + found.intro : story.trimEnd() };
}
