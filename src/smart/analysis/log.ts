import { anywhere, wordPattern } from '@/model/text/wordPattern';
import { READING_WORDS } from '@/smart/vocabulary/counting';
import { LOG_LABELS, LOG_VERBS, NOT_PAST } from '@/smart/vocabulary/prose';
import { type RowsProposal, rows } from './proposal';
import { stripEndPunct, words } from './textShape';

type TimedText = { readonly label: string; readonly text: string };

const LOG_LINE_RE = /^(\d{1,2}[:.]\d\d)\s*([·•\-–—|])\s*(\S.*)$/;
const LOG_VERB_RE = wordPattern`\b(?:${LOG_VERBS}|(?!${NOT_PAST})[a-z]{2,}ed\b)`;

/**
 * Lines that say what happened when.
 *
 *     log(['7.15 - left home', '8.05 - arrived at work']) // a log from 7:15 on
 */
export function log(lines: readonly string[]): RowsProposal | null {
  if (lines.length < 2 || lines.length > 80) return null;
  const items: { label: string; text: string; sign: string }[] = [];
  for (const line of lines) {
    const [, time, sign = '', text = ''] = LOG_LINE_RE.exec(line) ?? [];
    if (!time || words(text) > 14) return null;
    items.push({ label: time.replace('.', ':'), text: stripEndPunct(text), sign });
  }
  const isLog =
    items.every(({ sign }) => sign === '·') || items.every(({ text }) => LOG_VERB_RE.test(text));
  return isLog
    ? rows(
        'log',
        items.map(({ label, text }) => ({ label, text })),
      )
    : null;
}

/**
 * Whether timed rows tell what has happened: their heading is 'Log', they are readings, or most of them begin with
 * such a verb, as '6:10 fed' does.
 */
export function isTold(rows: readonly TimedText[], heading: string | null): boolean {
  if (LOG_LABEL_RE.test(heading ?? '') || rows.every(({ text }) => isReading(text))) return true;
  const told = rows.filter(({ text }) => LOG_VERB_RE.exec(text)?.index === 0).length;
  return told >= 2 && told * 2 >= rows.length && !rows.some(({ label }) => /[-–—]/.test(label));
}

const LOG_LABEL_RE = anywhere(LOG_LABELS);
/** '128/82' and '38.5 after lunch' are readings, but '1.5 hours of maths' and '1/2 a pizza' are plans. */
const MEASURED_RE = /^\d{2,3}\/\d{2,3}(?!\d)|^\d{1,3}[.,]\d(?!.*\b(?:hours?|hrs?|of)\b)/i;
const READING_WORD_RE = anywhere(READING_WORDS);

/** A measurement: '128/82', '38.5', '72 kg', 'pulse 64'. */
export const isReading = (text: string) =>
  /\d/.test(text) &&
  (MEASURED_RE.test(text) ||
    !/\p{L}/u.test(READING_WORD_RE.replace(text.replace(/\d+/g, ' '), '')));
