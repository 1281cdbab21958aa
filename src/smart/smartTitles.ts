import { capitalise } from '@/model/text/capitalise';
import { visibleText } from '@/model/text/inlineMarks';
import { anywhere, atEnd, atStart, wholly, wordPattern } from '@/model/text/wordPattern';
import { type AnalysisOptions, analyzeAll } from './analysis/analyzeAll';
import { isGrocery, QUANTITY_RE } from './analysis/groceries';
import { IMPERATIVE_RE } from './analysis/listKind';
import type { RowsProposal, SegmentProposal } from './analysis/proposal';
import { spentRow } from './analysis/sum';
import { words } from './analysis/textShape';
import { STREET_ADDRESS_RE } from './streetAddress';
import { PERSON_WORDS } from './vocabulary/prose';
import { SHOPPING_VERBS } from './vocabulary/tasks';
import {
  INGREDIENTS_INTROS,
  METHOD_INTROS,
  NOT_A_TITLE,
  NOT_OWNERS,
  OPEN_TITLE_ENDS,
  PHRASE_ENDS,
  PLANNING_VERBS,
  TOLD,
  TOPIC_LEADS,
  TOPIC_SUFFIXES,
  TOPICS,
} from './vocabulary/titles';

export type SmartTitle = {
  readonly title: string;
  /** Whether the title is the line above the first block, which can then be removed there. */
  readonly fromIntro: boolean;
};

export const MAX_TITLE_WORDS = 4;

/** titleCase('SHOPPING list') // 'Shopping list'; 'BBQ' and 'iPhone' stay as they are */
function titleCase(phrase: string): string {
  const isShouted = phrase === phrase.toUpperCase() && /[A-Z]{4}/.test(phrase);
  const calm = isShouted ? phrase.toLowerCase() : phrase;
  return /^\p{Ll}+\p{Lu}/u.test(calm) ? calm : capitalise(calm);
}

/** A title for a typed text, from its analysis. */
export function smartTitle(text: string, options: AnalysisOptions = {}): SmartTitle | null {
  return titleFor(text, analyzeAll(text, options) ?? []);
}

/** The title for a text whose analysis is known. */
export function titleFor(text: string, found: readonly SegmentProposal[]): SmartTitle | null {
  const [first, ...others] = found;
  // If several lists have a heading, the first heading is only for its own list.
  const isLead =
    first?.kind === 'text'
      ? others.length >= 2 && others.every(isListProposal)
      : !others.some(({ kind, intro }) => intro && kind !== 'text');
  const label = isLead ? introLabel(first?.intro) : null;
  const kind = kindTitle(found);
  // 'Ingredients' names the first list of a recipe, not the note.
  if (label && !(kind === RECIPE && INGREDIENTS_INTRO_RE.test(label))) {
    return { title: label, fromIntro: true };
  }
  const title = kind ?? nounPhrase(text);
  return title ? { title, fromIntro: saysAll(title, first?.intro) } : null;
}

/** Whether the title already contains the line below it: 'shopping' under 'Shopping list'. */
const saysAll = (title: string, intro: string | undefined) =>
  intro !== undefined && `${title} `.toLowerCase().startsWith(`${lineLabel(intro)} `.toLowerCase());

const isListProposal = ({ kind }: SegmentProposal) =>
  kind === 'checklist' || kind === 'bullets' || kind === 'numbered';

const LABEL_END_RE = /\s*[:：–-]\s*$/;
const lineLabel = (line: string) => visibleText(line).trim().replace(LABEL_END_RE, '').trim();
const NOT_A_LABEL_RE = atStart(NOT_A_TITLE);
const SPEAKERS = 'i, we, you, he, she, they';
const SPEAKER_START_RE = atStart(SPEAKERS);
/** 'Tonight we need' */
const OWN_NEED_RE = wordPattern`\b${SPEAKERS}.*\b${SHOPPING_VERBS}$`;
const OPEN_END_RE = atEnd(OPEN_TITLE_ENDS);
const SHOPPING_END_RE = atEnd(SHOPPING_VERBS);

/** 'Invoice 2027-031' is a name, while 'Invoice Ana' is a task. */
const NUMBERED_RE = /^(?:invoice|order|quote)\s(?:no\.?\s?|#)?\d/i;

/**
 * The title in the line above a list. Null if that line means nothing without the list.
 *
 *     introLabel('Packing for Rome:') // 'Packing for Rome', but null for 'I need to get'
 */
export function introLabel(intro: string | undefined): string | null {
  const line = visibleText(intro ?? '').trim();
  const label = lineLabel(line);
  if (label === '' || /[.!?,;\n]|^\d/.test(label) || words(label) > MAX_TITLE_WORDS) return null;
  if (NOT_A_LABEL_RE.test(label) || OPEN_END_RE.test(label)) return null;
  if (SPEAKER_START_RE.test(label) || OWN_NEED_RE.test(label)) return null;
  if (label === line) {
    const isTask = IMPERATIVE_RE.test(label) && !NUMBERED_RE.test(label);
    const isName = /^\p{Lu}/u.test(label) && !isTask;
    if (!isName || SHOPPING_END_RE.test(label)) return null;
  }
  return titleCase(label);
}

const RECIPE = 'Recipe';
const INGREDIENTS_INTRO_RE = atStart(INGREDIENTS_INTROS);
const METHOD_INTRO_RE = atStart(METHOD_INTROS);
const CLOCK_LABEL_RE =
  /^\s*(?:\d{1,2}(?:[:.]\d\d)?\s*(?:[ap]m|[ap]\.m\.)|(?:[01]?\d|2[0-3])[:.][0-5]\d)(?:\s*[–-].*)?$/i;
const RECORDING_LABEL_RE = /^00[:.]|\d[:.]\d\d[:.]\d\d/;

/** A title for the kind of the blocks: 'Recipe', 'Spending', 'Shopping list'. */
export function kindTitle(found: readonly SegmentProposal[]): string | null {
  const blocks = found.filter(({ kind }) => kind !== 'text');
  const method = blocks.find(({ kind }) => kind === 'numbered');
  const ingredients = blocks.find(({ kind }) => kind === 'checklist' || kind === 'bullets');
  if (method && ingredients && isRecipe(ingredients, method)) return RECIPE;
  const [block] = blocks;
  if (!block || blocks.length > 1) return null;
  switch (block.kind) {
    case 'sum':
      return 'Spending';
    case 'tally':
      return tallyTitle(block);
    case 'timeline':
      return block.items.every(({ label = '' }) => isClockLabel(label)) ? 'Schedule' : null;
    case 'checklist':
    case 'bullets':
      return listTitle(block);
    default:
      return null;
  }
}

function isRecipe(ingredients: SegmentProposal, method: SegmentProposal): boolean {
  if (INGREDIENTS_INTRO_RE.test(visibleText(ingredients.intro ?? ''))) return true;
  if (METHOD_INTRO_RE.test(visibleText(method.intro ?? ''))) return true;
  const measured = ingredients.items.filter(
    ({ text }) => isGrocery(text) || QUANTITY_RE.test(visibleText(text)),
  );
  return measured.length > 0 && measured.length * 2 >= ingredients.items.length;
}

function tallyTitle({ items }: RowsProposal): string | null {
  const thing = items[0]?.text.trim() ?? '';
  return items.length === 1 && words(thing) <= MAX_TITLE_WORDS ? titleCase(thing) : null;
}

const isClockLabel = (label: string) =>
  CLOCK_LABEL_RE.test(label) && !RECORDING_LABEL_RE.test(label);

function listTitle({ items }: RowsProposal): string | null {
  if (items.length < 2) return null;
  const groceries = items.filter(({ text }) => isGrocery(text)).length;
  if (groceries >= items.length * 0.6) return 'Shopping list';
  return items.every(({ text }) => visibleText(text).search(STREET_ADDRESS_RE) === 0)
    ? 'Places'
    : null;
}

const TOPIC_LEAD_RE = wordPattern`\b${TOPIC_LEADS}\s+(?:(?:the|an?|our|my)\s+)?`;
const PHRASE_END_RE = wholly(PHRASE_ENDS);
const PRONOUN_RE = wholly(PERSON_WORDS);
const PHRASE_WORD_RE = /^[\p{L}'’-]+$/u;

/**
 * The topic in the first line: a phrase with a name in it.
 *
 *     nounPhrase('Ideas for the Smith wedding, first draft') // 'Smith wedding'
 */
function nounPhrase(text: string): string | null {
  const [line = ''] = visibleText(text).trim().split('\n', 1);
  for (const lead of TOPIC_LEAD_RE.matchAll(line)) {
    if (lead.index === 0) continue;
    const phrase = phraseAt(line.slice(lead.index + lead[0].length));
    if (phrase && phrase.length >= 2 && phrase.some((word) => /^\p{Lu}/u.test(word))) {
      return titleCase(phrase.join(' '));
    }
  }
  return null;
}

/** The words up to the end of the phrase. Null if it is too long, or isn't a phrase. */
function phraseAt(rest: string): string[] | null {
  const phrase: string[] = [];
  for (const typed of rest.trim().split(/\s+/, MAX_TITLE_WORDS + 2)) {
    const word = typed.replace(/[.,;:!?)]+$/, '');
    if (PHRASE_END_RE.test(word)) return phrase;
    if (!PHRASE_WORD_RE.test(word) || PRONOUN_RE.test(word)) return null;
    phrase.push(word);
    if (phrase.length > MAX_TITLE_WORDS) return null;
    if (word !== typed) return phrase;
  }
  return phrase;
}

const TOLD_RE = anywhere(TOLD);
const TOPIC_START_RE = wordPattern`^(?:${PLANNING_VERBS}\s+)?(?:(?:the|my|our|an?)\s+)?((?:(?!${NOT_OWNERS})\p{L}+['\u2019]s\s+)?${TOPICS}(?:\s*${TOPIC_SUFFIXES}(?![\s-]in\b))?)(?!\p{L})`;

/**
 * A common topic at the start of a text.
 *
 *     topicTitle('Book dentist appointment for Ella next week') // 'Dentist appointment'
 */
export function topicTitle(text: string): string | null {
  const visible = visibleText(text).trim();
  if (words(visible) < 3 || TOLD_RE.test(visible)) return null;
  const [line = '', ...others] = visible.split('\n');
  const phrase = TOPIC_START_RE.exec(line)?.[1]?.trim();
  if (!phrase || words(phrase) > MAX_TITLE_WORDS) return null;
  // If other lines have topics, too, as in a list of appointments, the first one isn't the title.
  if (others.some((other) => TOPIC_START_RE.test(other))) return null;
  // 'Hotel 120' above 'Train 45' is only the first of the costs.
  if (others.length > 0 && [line, ...others].every(spentRow)) return null;
  const isWhole = phrase.toLowerCase() === visible.replace(/[.!?]$/, '').toLowerCase();
  return isWhole ? null : titleCase(phrase);
}
