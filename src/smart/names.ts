import type { TextRange } from '@/model/text/textRange';
import { anyOf, wordPattern, wordSet } from '@/model/text/wordPattern';
import { NUMBERED_THINGS } from '@/smart/vocabulary/counting';
import {
  CAPS_ABBREVIATIONS,
  GERMAN_VERBS,
  GERMAN_WORDS,
  GREETINGS,
  NAME_BREAKERS,
  NAME_LINKS,
  NAME_PREFIXES,
  NOT_NAMES,
  SENTENCE_OPENERS,
  TITLE_LINKS,
} from '@/smart/vocabulary/names';
import { isGroceryWord } from './analysis/groceries';
import { PAST_VERBS } from './vocabulary/prose';
import { TASK_VERBS } from './vocabulary/tasks';

type Token = TextRange & {
  readonly word: string;
  readonly isName: boolean;
};

const isNoName = wordSet(NOT_NAMES);
const isAbbreviation = wordSet(CAPS_ABBREVIATIONS);
const breaksName = wordSet(NAME_BREAKERS);
const isGreeting = wordSet(GREETINGS);
const opensSentence = wordSet([SENTENCE_OPENERS, TASK_VERBS, PAST_VERBS].join());
const isNumbered = wordSet(NUMBERED_THINGS);
const isPrefix = wordSet(NAME_PREFIXES);
const linksNames = wordSet(NAME_LINKS);
const linksTitle = wordSet(TITLE_LINKS);

const CAPITALISED = "\\p{Lu}[\\p{L}\\p{M}\\p{N}'’.-]*";
/** Capitalised words in a row, with small words such as 'of' between them. */
const RUN_RE = new RegExp(`${CAPITALISED}(?: +(?:${anyOf(NAME_LINKS)} +)?${CAPITALISED})*`, 'gu');
/** A capitalised word without digits, or a capital letter with a number, as in 'Gate B12'. */
const NAME_WORD_RE = /^\p{Lu}(?:\P{N}*|\p{N}+)$/u;
const GERMAN_RE = wordPattern`\b${GERMAN_WORDS}|${GERMAN_VERBS}`;
/** A German word that isn't a name: 'größer', but not 'Zürich'. */
const UMLAUT_RE = /(?:^|[^\p{L}])\p{Ll}*[äöüß]/u;
const TRAILING_SIGNS_RE = /['’.-]+$/;
const WORD_CHARACTER_RE = /[\p{L}\p{N}_]/u;
const isCapitals = (word: string) => word === word.toUpperCase();

/**
 * The names of people and places: capitalised words that don't begin a sentence, and don't belong to a date or time.
 *
 *     nameRanges('Meet Tom at Gate B12') // 'Tom' and 'Gate B12'
 */
export function nameRanges(text: string, when: readonly TextRange[] = []): TextRange[] {
  const names: TextRange[] = [];
  let seriesEnd = -1;
  for (const { 0: run, index } of text.matchAll(RUN_RE)) {
    // The capital letter of 'iPhone' doesn't begin a word.
    if (WORD_CHARACTER_RE.test(text.charAt(index - 1))) continue;
    const end = index + run.length;
    const isListed = seriesEnd >= 0 && isNextItem(text, seriesEnd, index, end);
    const isPart = !isListed && !isHeading(text, index, run);
    const found = isPart ? namesInRun(text, nameTokens(run, index, when)) : [];
    const goesOn = isListed || (found.length === 0 && startsSentence(text, index));
    seriesEnd = goesOn ? end : -1;
    names.push(...found);
  }
  return names.length > 0 && isTitle(text) ? [] : names;
}

const AFTER_HEADING_RE = /^[.!?]*\s*(?::|\n|$)/;

/** Capitalised words that fill a line or end with a colon are a heading: 'Shopping List', 'Next Steps: …'. */
function isHeading(text: string, start: number, run: string): boolean {
  const end = start + run.length;
  const [first = ''] = run.split(' ', 1);
  return (
    (start === 0 || text.charAt(start - 1) === '\n') &&
    AFTER_HEADING_RE.test(text.slice(end, end + WINDOW)) &&
    !opensSentence(first) &&
    !isGreeting(first)
  );
}

const AND_RE = /^,? (?:and|&|und|y|et) $/;
const ITEM_END_RE = /^(?:\s*(?:[,;\n]|$)| (?:and|&|und|y|et) )/;
/** The greatest length of the text between two items. */
const JOINT_WINDOW = 6;

/** In 'Milch, Brot, Käse' each item is capitalised because the first one is, so they aren't names. */
function isNextItem(text: string, lastEnd: number, start: number, end: number): boolean {
  if (start - lastEnd > JOINT_WINDOW) return false;
  const joint = text.slice(lastEnd, start);
  return (
    AND_RE.test(joint) || (joint === ', ' && ITEM_END_RE.test(text.slice(end, end + JOINT_WINDOW)))
  );
}

/** Whether the text is German, where every noun has a capital. */
export const isGerman = (text: string) => GERMAN_RE.test(text) || UMLAUT_RE.test(text);

const MAX_TITLE_WORDS = 10;

/** Whether the whole text is the title of a book or film: 'The Secret History', but not 'Ask the Hendersons'. */
function isTitle(text: string): boolean {
  const words = text.trim().split(' ', MAX_TITLE_WORDS + 1);
  const [first = ''] = words;
  return (
    words.length <= MAX_TITLE_WORDS &&
    words.some(linksTitle) &&
    words.every((word) => /^\p{Lu}/u.test(word) || linksTitle(word)) &&
    (linksTitle(first) || !opensSentence(first))
  );
}

function nameTokens(run: string, offset: number, when: readonly TextRange[]): Token[] {
  return [...run.matchAll(/\S+/g)].map(({ 0: typed, index }) => {
    const word = typed.replace(TRAILING_SIGNS_RE, '');
    const start = offset + index;
    const isName =
      NAME_WORD_RE.test(word) &&
      !isNoName(word) &&
      !(isCapitals(word) && isAbbreviation(word)) &&
      !when.some((phrase) => phrase.start <= start && start < phrase.end);
    return { start, end: start + word.length, word, isName };
  });
}

function namesInRun(text: string, tokens: readonly Token[]): TextRange[] {
  const names: TextRange[] = [];
  for (let index = 0; index < tokens.length; index++) {
    if (!tokens[index]?.isName) continue;
    const end = nameEnd(text, tokens, index);
    const name = trimToName(text, tokens.slice(index, end));
    if (name) names.push(name);
    index = end - 1;
  }
  return names;
}

/** The index after the last token of the name that begins at `index`. */
function nameEnd(text: string, tokens: readonly Token[], index: number): number {
  const follows = (next: number) => {
    const token = tokens[next - 1];
    const nextToken = tokens[next];
    return token && nextToken ? isOneName(text, token, nextToken) : false;
  };
  let end = index + 1;
  while (follows(end)) {
    if (tokens[end]?.isName) end += 1;
    else if (linksNames(tokens[end]?.word ?? '') && follows(end + 1) && tokens[end + 1]?.isName)
      end += 2;
    else break;
  }
  return end;
}

/** A name only continues after a full stop if that ends an abbreviation: 'St. Kilda', 'J. Smith'. */
function isOneName(text: string, { word, end }: Token, next: Token): boolean {
  const between = text.slice(end, next.start);
  if (/^ +$/.test(between)) return true;
  return (
    /^\. +$/.test(between) && (word.length === 1 || isPrefix(word)) && !opensSentence(next.word)
  );
}

function trimToName(text: string, run: readonly Token[]): TextRange | null {
  let words = run;
  if (words[0] && startsSentence(text, words[0].start)) {
    if (words.length === 1 || opensSentence(words[0].word)) words = words.slice(1);
  }
  if (words[0] && isGreeting(words[0].word)) words = words.slice(1);
  const [first, ...more] = words;
  if (!first) return null;

  const isSentence = words.some(({ word }) => breaksName(word));
  const isShouted = run.length > 1 && words.every(({ word }) => isCapitals(word));
  const isName = !isShouted && (more.length > 0 ? !isSentence : isNameAlone(first.word));
  return isName ? { start: first.start, end: words.at(-1)?.end ?? first.end } : null;
}

const isNameAlone = (word: string) =>
  word.length > 1 &&
  !/\p{N}/u.test(word) &&
  !isPrefix(word) &&
  !opensSentence(word) &&
  !isNumbered(word) &&
  !isGroceryWord(word);

/** Signs that can precede the first word of a sentence. */
const OPENING_SIGNS = ' \t\n*_~=`"\'“‘([-';
const SENTENCE_END_RE = /(?:[.!?:•]|\uFE0F|\p{Extended_Pictographic})$/u;
/** Long enough for a dash or the number of an item. */
const WINDOW = 8;
const AFTER_MARK_RE = /\s[-–—]\s$|(?:^|\n)\s*\d+\)\s*$/;
/** A quantity or a time before a noun: '3 Eier', '200g Mehl', '9:00 Museum'. */
const AFTER_NUMBER_RE = /\d\s?(?:k?g|m?l|x|[ap]m)?\*{0,2}\s$/;

function startsSentence(text: string, start: number): boolean {
  let end = start;
  while (end > 0 && OPENING_SIGNS.includes(text.charAt(end - 1))) end--;
  return (
    end === 0 ||
    // The start of a line, or of a table cell.
    /[\n\t]/.test(text.slice(end, start)) ||
    SENTENCE_END_RE.test(text.slice(Math.max(0, end - 2), end)) ||
    AFTER_MARK_RE.test(text.slice(Math.max(0, start - WINDOW), start)) ||
    AFTER_NUMBER_RE.test(text.slice(Math.max(0, start - WINDOW), start))
  );
}
