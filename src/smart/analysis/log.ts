import { LOG_VERBS, NOT_PAST } from '@/smart/vocabulary/prose';
import { anyOf } from '@/smart/wordPattern';
import { type RowsProposal, rows } from './proposal';
import { stripEndPunct, words } from './textShape';

const LOG_LINE_RE = /^(\d{1,2}[:.]\d\d)\s*([·•\-–—|])\s*(\S.*)$/;
const LOG_VERB_RE = new RegExp(
  `\\b(?:${anyOf(LOG_VERBS)}|(?!${anyOf(NOT_PAST)})[a-z]{2,}ed\\b)`,
  'i',
);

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
