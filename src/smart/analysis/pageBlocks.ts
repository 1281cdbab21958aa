// Blocks that only notes on a page may become.

import { capitalise } from '@/model/text/capitalise';
import { visibleText } from '@/model/text/inlineMarks';
import { readMark } from '@/model/text/listMarks';
import { parseCsv } from '@/model/text/parseCsv';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { isCode, isLetter, isLowerLevel } from './keepOut';
import { kindForLabel } from './listKind';
import type { ProposedSide, SegmentProposal } from './proposal';
import { splitSeries } from './splitSeries';
import { END_PUNCT_RE, isOneLine, linesOf, SENTENCE_WORD_RE, words } from './textShape';

const PROS_LINE_RE = /^(pros?|for|\+)\s*:\s*(.*)$/i;
const CONS_LINE_RE = /^(cons?|against|[-−–])\s*:\s*(.*)$/i;
const ITEM_MARK_RE = /^\s*[-*•]\s+/;

/** columns(['Pros: cheap, close', 'Cons: small']) // 'Pros' beside 'Cons' */
export function columns(lines: readonly string[]): SegmentProposal | null {
  const consAt = lines.findIndex((line, index) => index > 0 && CONS_LINE_RE.test(line));
  const pros = PROS_LINE_RE.exec(lines[0] ?? '');
  const cons = CONS_LINE_RE.exec(lines[consAt] ?? '');
  if (!pros || !cons || consAt < 1) return null;

  const left = side(pros[1] ?? '', [pros[2] ?? '', ...lines.slice(1, consAt)]);
  const right = side(cons[1] ?? '', [cons[2] ?? '', ...lines.slice(consAt + 1)]);
  const isShort = [...left.items, ...right.items].every((item) => words(item) <= 12);
  return left.items.length > 0 && right.items.length > 0 && isShort
    ? { kind: 'columns', items: [], columns: { left, right } }
    : null;
}

function side(word: string, typed: readonly string[]): ProposedSide {
  const items = typed.map((item) => item.replace(ITEM_MARK_RE, '').trim()).filter(Boolean);
  const series = items.length === 1 ? splitSeries(items[0] ?? '') : null;
  return { title: sideTitle(word), items: series ?? items };
}

function sideTitle(word: string): string {
  if (word === '+') return 'For';
  if (/^[-−–]$/.test(word)) return 'Against';
  return capitalise(word);
}

const QUOTE_RE = /^["'“”„«‘]([^"“”«»]+)["'”“»’]\s*[.!?]?\s*(?:[-–—~]\s*(\S.{0,40}))?$/;

/** quote('“Less is more.” - my teacher') // the text and who said it */
export function quote(text: string): SegmentProposal | null {
  const [, said = '', who = ''] = (isOneLine(text) && QUOTE_RE.exec(text)) || [];
  if (words(said) < 2) return null;
  return { kind: 'quote', items: [], quote: { text: said.trim(), who: who.trim() } };
}

const CALLOUT_RE = /^(?:important|note|heads[ -]up|n\.?b\.?)\s*[:!-]\s*(\S[\s\S]*)$/i;

/** callout('Note: the gate code changes on Monday') */
export function callout(text: string): SegmentProposal | null {
  const rest = CALLOUT_RE.exec(text)?.[1]?.trim() ?? '';
  if (words(rest) < 2) return null;
  return { kind: 'callout', items: [], quote: { text: rest, who: '' } };
}

const MAX_TABLE_COLUMNS = 4;
const RULE_CELL_RE = /^:?-{2,}:?$/;

const MAX_TABLE_ROWS = 60;

/**
 * Lines whose cells are separated by tabs, as copied from a spreadsheet, or by vertical bars. A line of its
 * own may stand above them.
 */
export function table(typed: string): SegmentProposal | null {
  const isPasted = typed.includes('\t');
  const all = isPasted ? parseCsv(typed, '\t') : linesOf(typed).map(barredCells);
  const isTitled = all[0]?.length === 1;
  const rows = (isTitled ? all.slice(1) : all).filter((row) => !row.every(isRuleCell));
  const width = Math.max(...rows.map((row) => row.length));
  const isTable =
    rows.length >= 2 &&
    rows.length <= MAX_TABLE_ROWS &&
    width >= 2 &&
    width <= MAX_TABLE_COLUMNS &&
    // Empty cells at the end of a row may have been left out.
    rows.every((row) => (isPasted ? row.length >= 2 : row.length === width) && row.some(Boolean));
  // Two columns that begin with times are a timeline, and with bullets or numbers a list as word
  // processors copy it.
  if (!isTable || (width === 2 && rows.every(([first = '']) => beginsRow(first)))) return null;
  const filled = rows.map((row) =>
    Array.from({ length: width }, (_, column) => (row[column] ?? '').replaceAll('\n', ' ')),
  );
  const intro = isTitled ? all[0]?.[0] : undefined;
  return { ...(intro && { intro }), kind: 'table', items: [], rows: filled };
}

const isRuleCell = (cell: string) => RULE_CELL_RE.test(cell);

/** barredCells('| Ghent | 2 |') // ['Ghent', '2'] */
const barredCells = (line: string): string[] =>
  line
    .replace(/^\|/, '')
    .replace(/\|$/, '')
    .split('|')
    .map((cell) => cell.trim());

const beginsRow = (cell: string) => {
  const line = `${visibleText(cell)} x`;
  return splitTimeLabel(line) !== null || readMark(line) !== null || isLowerLevel(cell);
};

const BE_RE = /\b(?:are|am|be|been)\b/i;
const INDENT_RE = /^(?:\t| {2})/;

/** A short line with indented lines below it. */
export function toggle(text: string): SegmentProposal | null {
  const [first = '', ...inside] = text.split('\n').filter((line) => line.trim() !== '');
  if (inside.length === 0 || !inside.every((line) => INDENT_RE.test(line))) return null;
  const isTitle =
    words(first) <= 5 &&
    !END_PUNCT_RE.test(first) &&
    !SENTENCE_WORD_RE.test(first) &&
    !BE_RE.test(first);
  const title = first.replace(/\s*[:▸>]\s*$/, '').trim();
  if (!isTitle || title === '' || kindForLabel(title) === 'checklist') return null;
  const body = inside.map((line) => line.trim());
  if (isCode([first, ...inside]) || isLetter([first, ...body])) return null;
  return { kind: 'toggle', items: [], toggle: { title, text: body.join('\n') } };
}
