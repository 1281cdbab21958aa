// Functions that help to tell a list from prose. All take linear time.

import { anywhere, atEnd, atStart } from '@/model/text/wordPattern';
import { monthNamed } from '@/model/time/phoneDays';
import { ABBREVIATIONS } from '@/smart/vocabulary/abbreviations';
import {
  NARRATIVE_OPENERS,
  OWNERS,
  PAST_VERBS,
  PRONOUNS,
  SENTENCE_WORDS,
} from '@/smart/vocabulary/prose';

/** Line ends as line feeds, no blanks at the end of a line or around the text. */
export function normalise(text: string): string {
  if (!/[\n\r]/.test(text)) return text.trim();
  return text
    .split(/\r\n?|\n/)
    .map((line) => line.trimEnd())
    .join('\n')
    .trim();
}

/** The lines that hold something, trimmed. */
export const linesOf = (text: string): string[] =>
  isOneLine(text) && text.trim() !== ''
    ? [text.trim()]
    : text
        .split('\n')
        .map((line) => line.trim())
        .filter((line) => line !== '');

/** How many runs of non-space characters a text has. */
export function words(text: string): number {
  const trimmed = text.trim();
  return trimmed === '' ? 0 : trimmed.split(/\s+/).length;
}

/** stripEndPunct('bread. ') // 'bread'; a question mark stays */
export function stripEndPunct(text: string): string {
  let end = text.trimEnd();
  while (end.endsWith('.') || end.endsWith('!')) end = end.slice(0, -1);
  return end.trimEnd();
}

/** Removes '!' and '?' at the end of items, such as 'marshmallows!!' and 'eggs?', unless most of them have one. */
export function withoutRemarks(lines: readonly string[]): readonly string[] {
  const bare = lines.map((line) => line.replace(/\s*[!?]+$/, ''));
  const remarks = bare.filter((line, index) => line !== lines[index]).length;
  return remarks * 2 <= lines.length ? bare : lines;
}

export const isOneLine = (text: string) => !text.includes('\n');

const MAY_BREAK_RE = /[.!?]\s/;
const BREAK_RE = /[.!?]\s+(?=\S)/g;
const ABBREVIATION_RE = atEnd(ABBREVIATIONS);
/** The length of the longest abbreviation. */
const ABBREVIATION_WINDOW = 8;
/** '15.06.' */
const DATE_RE = /(?<![\d.,])\d\d?\.(?:0?[1-9]|1[0-2])$/;
const DAY_RE = /(?:^|\s)\d\d?$/;

/** Whether the dot between two texts belongs to a date: '15.06. Dentist', 'Dentist 3. Oktober' */
function isInDate(before: string, after: string): boolean {
  const [next = ''] = /\p{L}+/u.exec(after) ?? [];
  const isDay = DAY_RE.test(before) && monthNamed(next.toLowerCase()) !== undefined;
  return isDay || DATE_RE.test(before);
}

/** Where each sentence after the first one begins. */
export function sentenceStarts(text: string): number[] {
  if (!MAY_BREAK_RE.test(text)) return [];
  return [...text.matchAll(BREAK_RE)]
    .filter(({ index }) => {
      const before = text.slice(Math.max(0, index - ABBREVIATION_WINDOW), index);
      return !ABBREVIATION_RE.test(before) && !isInDate(before, text.slice(index, index + 20));
    })
    .map((found) => found.index + found[0].length);
}

/** A sentence ends and something follows. */
export const hasSentenceBreak = (text: string) => sentenceStarts(text).length > 0;

export const QUESTION_RE = /\?\s*$/;
export const END_PUNCT_RE = /[.!?,;]$/;
/** Words that only occur in sentences. */
export const SENTENCE_WORD_RE = anywhere(`${SENTENCE_WORDS}, ${OWNERS}`);
/** The same without 'my' and 'our', which also occur in tasks: 'call my sister'. */
export const CLAUSE_WORD_RE = anywhere(SENTENCE_WORDS);
/** A line that opens like a told story: 'We’re back', 'Then it rained'. */
export const NARRATIVE_OPENER_RE = atStart(`${PRONOUNS}, ${NARRATIVE_OPENERS}`);
/** A line that begins with a verb in the past: 'Paid the rent'. None of these verbs begins a task. */
export const PAST_OPENER_RE = atStart(PAST_VERBS);

/** Whether the text is a single statement on one line: no question, and no label with a colon. */
export const isOneClause = (text: string) =>
  isOneLine(text) && !text.includes(':') && !hasSentenceBreak(text) && !QUESTION_RE.test(text);
