import { CODE_RE, LINK_RE, MAY_LINK_RE } from '@/model/text/inlineLinks';
import { fromSpans, type Span, styledRanges, visibleText } from '@/model/text/inlineMarks';
import type { TextRange } from '@/model/text/textRange';
import { anyOf } from '@/model/text/wordPattern';
import { findWhen } from '@/model/time/readWhen';
import { verseRanges } from '@/model/time/verseRanges';
import { isGerman, nameRanges } from './names';
import { STREET_ADDRESS_RE } from './streetAddress';
import { URGENT_WORDS } from './vocabulary/names';

/** `when` is true for times and dates. Adjacent ones become one bold piece. */
type Candidate = TextRange & { readonly when: boolean };

export type Emphasized = { readonly text: string; readonly bolded: readonly string[] };

// Limits the number of digits, so that a page full of them doesn't take long.
const AMOUNT = '(?:\\d{1,3}(?:\\.\\d{3}){1,6}(?:,\\d{1,2})?|\\d[\\d,]{0,20}(?:\\.\\d{1,2})?)';
const MONEY_RE = new RegExp(
  `(?:AU?\\$|US\\$|NZ\\$|[$€£¥])\\s?${AMOUNT}(?:k|m|bn)?\\b|\\b${AMOUNT}\\s?(?:(?:dollars|bucks|aud|usd)\\b|€(?!\\d))`,
  'gi',
);
const URGENT_RE = new RegExp(`\\b${anyOf(URGENT_WORDS)}`, 'gi');

const matchRanges = (pattern: RegExp, text: string): TextRange[] =>
  [...text.matchAll(pattern)].map(({ 0: found, index }) => ({
    start: index,
    end: index + found.length,
  }));

const byStart = (a: TextRange, b: TextRange) => a.start - b.start || b.end - a.end;

const HAS_DIGIT_RE = /\d/;

/**
 * Ranges that must stay as they are, sorted and merged: styled text, links and code, which bold markers would break.
 */
function protectedRanges(text: string): readonly TextRange[] {
  const found = [
    ...styledRanges(text),
    ...(MAY_LINK_RE.test(text) ? matchRanges(LINK_RE, text) : []),
    ...(HAS_DIGIT_RE.test(text) ? matchRanges(CODE_RE, text) : []),
  ];
  const apart: TextRange[] = [];
  for (const next of found.sort(byStart)) {
    const last = apart.at(-1);
    if (!last || next.start >= last.end) apart.push(next);
    else apart[apart.length - 1] = { start: last.start, end: Math.max(last.end, next.end) };
  }
  return apart;
}

const RANGE_START_RE = /(?:^|[^\w.:/-])(\d{1,2}(?:[:.]\d\d)?(?:\s?[ap]m|st|nd|rd|th)?[-–—])$/i;
const RANGE_END_RE = /^[-–—]\d{1,2}(?::\d\d)?(?![\w:/-])/;
/** The greatest length of each side of a range. */
const RANGE_WINDOW = 9;

/** Extends a time or date to the whole range: '8-10am', '12-16 Aug', '9am-5'. */
function wholeRange(text: string, { start, end }: TextRange): TextRange {
  const before = RANGE_START_RE.exec(text.slice(Math.max(0, start - RANGE_WINDOW), start));
  const after = RANGE_END_RE.exec(text.slice(end, end + RANGE_WINDOW));
  return { start: start - (before?.[1]?.length ?? 0), end: end + (after?.[0].length ?? 0) };
}

function candidatesIn(text: string, capitalsTell: () => boolean): readonly Candidate[] {
  const { days, times } = findWhen(text);
  const moments = [...times, ...days].map((moment) => wholeRange(text, moment));
  const numbered = HAS_DIGIT_RE.test(text) ? [MONEY_RE, STREET_ADDRESS_RE] : [];
  const others = [URGENT_RE, ...numbered].flatMap((pattern) => matchRanges(pattern, text));
  const capitalised = nameRanges(text, [...moments, ...verseRanges(text)]);
  const names = capitalised.length > 0 && capitalsTell() ? capitalised : [];
  const as = (when: boolean) => (range: TextRange) => ({
    start: range.start,
    end: range.end,
    when,
  });
  return [...moments.map(as(true)), ...[...others, ...names].map(as(false))].sort(byStart);
}

/** Part of a password or a formula: 'Anna*Friday*24', 'x==5pm'. */
const SIGN_BESIDE_RE = /[*_~`=]/;
const isByItself = (text: string, { start, end }: TextRange) =>
  !SIGN_BESIDE_RE.test(text.charAt(start - 1) + text.charAt(end));

/** Both lists are sorted, so one pass finds what overlaps. */
function outside(ranges: readonly Candidate[], taken: readonly TextRange[]) {
  let index = 0;
  return ranges.filter(({ start, end }) => {
    while ((taken[index]?.end ?? Number.POSITIVE_INFINITY) <= start) index++;
    return (taken[index]?.start ?? Number.POSITIVE_INFINITY) >= end;
  });
}

/** The ranges of a text to make bold, in order: times, dates, amounts and names. */
function emphasisRanges(text: string, capitalsTell: () => boolean): TextRange[] {
  const candidates = candidatesIn(text, capitalsTell);
  if (candidates.length === 0) return [];
  const kept: Candidate[] = [];
  for (const next of outside(candidates, protectedRanges(text))) {
    const last = kept.at(-1);
    const isJoined =
      last &&
      (next.start < last.end ||
        (last.when && next.when && /^(?: | at |[-–—/])$/i.test(text.slice(last.end, next.start))));
    if (isJoined) kept[kept.length - 1] = { ...last, end: Math.max(last.end, next.end) };
    else kept.push(next);
  }
  // A text that consists only of a name or a day stays plain.
  const whole = text.trim().replace(/[:.!?]+$/, '');
  return kept
    .filter(
      (range) => text.slice(range.start, range.end).trim() !== whole && isByItself(text, range),
    )
    .map(({ start, end }) => ({ start, end }));
}

/** A longer text was pasted, not typed. It stays as it is, so that the note closes without a delay. */
const MAX_LENGTH = 20_000;

/**
 * The text with its times, dates, amounts and names in bold. Null if there is nothing to make bold. `capitalsTell`
 * tells whether capitalised words are names, which isn't so in German. For a part of a note, pass the result for the
 * whole note: a short text may not show its language.
 *
 *     emphasize('Dentist Friday at 3pm')?.text // 'Dentist **Friday at 3pm**'
 */
export function emphasize(
  text: string,
  capitalsTell: () => boolean = () => !isGerman(text),
): Emphasized | null {
  if (text.trim() === '' || text.length > MAX_LENGTH) return null;
  const spans: Span[] = [];
  const bolded: string[] = [];
  let copied = 0;
  for (const { start, end } of emphasisRanges(text, capitalsTell)) {
    const piece = text.slice(start, end).trimEnd();
    spans.push({ text: text.slice(copied, start) }, { text: piece, style: 'bold' });
    copied = start + piece.length;
    bolded.push(piece);
  }
  if (bolded.length === 0) return null;
  const result = fromSpans([...spans, { text: text.slice(copied) }]);
  // Use the result only if another pass wouldn't change it again.
  const isSafe =
    visibleText(result) === visibleText(text) && emphasisRanges(result, capitalsTell).length === 0;
  return isSafe ? { text: result, bolded } : null;
}
