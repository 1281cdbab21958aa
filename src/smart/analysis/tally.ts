import { anywhere, wordPattern } from '@/model/text/wordPattern';
import { splitTimeLabel } from '@/model/time/timeLabels';
import {
  COUNT_TAILS,
  COUNT_WORDS,
  LIFE_WORDS,
  MEASURES,
  SCORE_WORDS,
} from '@/smart/vocabulary/counting';
import { introLine } from './listKind';
import { type RowsProposal, rows } from './proposal';
import { splitSeries } from './splitSeries';
import { DANGLING_WORD_RE } from './sum';
import { SENTENCE_WORD_RE, words } from './textShape';
import { isOnlyWhen } from './whenPhrases';

type Counted = { readonly text: string; readonly count: number };

// An x right after a letter belongs to the word: 'Box 3', but 'Coffee x3'. A dash that touches only
// the number is its minus. The code '098' would lose its zero.
const TALLY_ROW_RE =
  /^(\p{L}[\p{L}'’&. -]{0,30}?)(?:\s*[:=×]|\s+x|\s+[–-]\s|[–-])?\s*(0|[1-9]\d{0,2})$/u;

/** tallyRow('Coffee x3') // { text: 'Coffee', count: 3 } */
export function tallyRow(line: string): Counted | null {
  if (splitTimeLabel(line)) return null;
  const [, label = '', count] = TALLY_ROW_RE.exec(line) ?? [];
  const text = label
    .trim()
    .replace(/[:–-]$/, '')
    .trim();
  const isThing =
    text !== '' && words(text) <= 4 && !DANGLING_WORD_RE.test(text) && !SENTENCE_WORD_RE.test(text);
  return count && isThing ? { text, count: Number(count) } : null;
}

/** Null if something is named twice: 'R 32', 'L 15', 'R 7' opens a lock, and counts nothing. */
function tallyRows(lines: readonly string[]): readonly Counted[] | null {
  const found = lines.map(tallyRow).filter((row) => row !== null);
  const things = new Set(found.map(({ text }) => text.toLowerCase()));
  return things.size === lines.length ? found : null;
}

/**
 * Things with counts: below a heading, after a label such as 'Points', or a single count in a sentence.
 *
 *     tally('Points: red 3, blue 5', lines) // two rows under 'Points:'
 */
export function tally(text: string, lines: readonly string[]): RowsProposal | null {
  if (!/\d/.test(text)) return null;
  const [first = '', ...rest] = lines;
  if (lines.length === 1) return scoreSeries(text) ?? hadCount(text) ?? countLine(text);
  const isHeaded =
    lines.length >= 3 &&
    introLine(first) &&
    !/\d/.test(first) &&
    // Below 'Friday', 'dentist 9' and 'gym 12' are hours. Below 'Today', 'water 3' is a count.
    (!isOnlyWhen(first) || /^today\b/i.test(first)) &&
    (SCORE_WORD_RE.test(first) || !MEASURE_RE.test(first));
  const counted = isHeaded && rest.length <= 40 ? tallyRows(rest) : null;
  return counted && rows('tally', counted, first);
}

const SCORE_SERIES_RE = /^([^:\n]{1,30}):\s*(\S.*)$/;
const SCORE_WORD_RE = anywhere(SCORE_WORDS);

function scoreSeries(line: string): RowsProposal | null {
  const [, label = '', rest = ''] = SCORE_SERIES_RE.exec(line) ?? [];
  if (!SCORE_WORD_RE.test(label)) return null;
  const counted = tallyRows(splitSeries(rest) ?? []);
  return counted?.length ? rows('tally', counted, `${label.trim()}:`) : null;
}

const HAD_COUNT_RE =
  /^(?:i|we)(?:['’]ve| have)?\s+(had|drank|drunk|done|eaten|ate|drink)\s+(\d{1,3})\s+(\p{L}[\p{L}'’ -]{0,30}?)(\s+(?:today|tonight|so far|this morning|this week))?[.!]?$/iu;
const JOINING_WORD_RE = /\b(?:and|with|at|in|to|for|from|but|who|which)\b/i;
const LIFE_WORD_RE = anywhere(LIFE_WORDS);

function hadCount(line: string): RowsProposal | null {
  const [, verb = '', count, thing = '', when] = HAD_COUNT_RE.exec(line) ?? [];
  if (!count || words(thing) > 3 || JOINING_WORD_RE.test(thing)) return null;
  if (!when && /^(?:had|done)$/i.test(verb) && LIFE_WORD_RE.test(thing)) return null;
  return rows('tally', [{ text: thing.trim(), count: Number(count) }]);
}

const COUNT_LINE_RE = /^([^:=\n]{2,48}?)\s*[:=]\s*(\d{1,3})$/;
const COUNT_WORD_RE = anywhere(COUNT_WORDS);
const MEASURE_RE = anywhere(MEASURES);
const COUNT_TAIL_RE = wordPattern`(?:\s${COUNT_TAILS})+$`;
const OPEN_LABEL_RE = /\b(?:for|at|on|in|to|of|with|by)$/i;

function countLine(line: string): RowsProposal | null {
  const [, typed = '', count] = COUNT_LINE_RE.exec(line) ?? [];
  const label = typed.trim();
  if (!count || /\d$/.test(label) || !COUNT_WORD_RE.test(label) || MEASURE_RE.test(label)) {
    return null;
  }
  const text = COUNT_TAIL_RE.replace(label, '').trim() || label;
  const isThing = words(text) <= 4 && !DANGLING_WORD_RE.test(text) && !OPEN_LABEL_RE.test(text);
  return isThing ? rows('tally', [{ text, count: Number(count) }]) : null;
}
