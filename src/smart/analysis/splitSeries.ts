import { fromSpans, toSpans } from '@/model/text/inlineMarks';
import { anywhere } from '@/model/text/wordPattern';
import { PROTECTED_PHRASES } from '@/smart/vocabulary/series';
import { stripEndPunct } from './textShape';

const PHRASE_RE = anywhere(`${PROTECTED_PHRASES}, ${PROTECTED_PHRASES.replaceAll(' and ', ' & ')}`);

const THOUSANDS_RE = /\d(?:,\d+)+/g;

const SPACED_SIGN_RE = /\s[/|+]\s/;
const AND_RE = /\s(?:and|&)\s/i;
const LEADING_AND_RE = /^(?:and|&)\s+/i;

/** But not the eyes of ';)' */
const SEMICOLON_RE = /;(?!-?\))/;

/** Separators of a series, apart from 'and'. */
export const SERIES_SIGN_RE = /[,;/|+]/;

/** What is in brackets or in quotation marks: 'cheese (cheddar, brie)'. In '5" pipe' the sign means inches. */
const ASIDE_RE = /\([^()]*\)|(?<!\d)"[^"]*"|“[^“”]*”/g;

/** Keeps runs of a text whole while it is split: `hold` replaces a run by a placeholder, "\0" + index + "\0". */
function createHolder() {
  const held: string[] = [];
  const hold = (run: string) => `\0${held.push(run) - 1}\0`;
  // A held run may contain earlier ones.
  const releaseBefore = (end: number, piece: string): string =>
    piece.replace(/\0(\d+)\0/g, (mark, index) =>
      Number(index) < end ? releaseBefore(Number(index), held[Number(index)] ?? '') : mark,
    );
  return { hold, release: (piece: string) => releaseBefore(held.length, piece) };
}

/** splitOutsideAsides('9am gym (legs, arms), 11am bank', /,/) // two pieces */
export function splitOutsideAsides(text: string, separator: RegExp): string[] {
  const { hold, release } = createHolder();
  return text.replace(ASIDE_RE, hold).split(separator).map(release);
}

/**
 * The items of a series on one line. Null if the line isn't a series.
 *
 *     splitSeries('milk, 1,200 nails and fish and chips') // ['milk', '1,200 nails', 'fish and chips']
 */
export function splitSeries(text: string): string[] | null {
  const { hold, release } = createHolder();
  let whole = stripEndPunct(text.trim());
  whole = toSpans(whole)
    .map((span) => (span.style ? hold(fromSpans([span])) : span.text))
    .join('')
    .replace(ASIDE_RE, hold);
  if (whole.includes(',')) whole = whole.replace(THOUSANDS_RE, hold);
  if (AND_RE.test(whole)) whole = PHRASE_RE.replace(whole, hold);
  const items = cut(whole).map((piece) => release(piece.trim().replace(LEADING_AND_RE, '').trim()));
  return items.length >= 2 && !items.includes('') ? items : null;
}

function cut(text: string): string[] {
  if (SPACED_SIGN_RE.test(text)) return text.split(SPACED_SIGN_RE);
  if (SEMICOLON_RE.test(text)) return text.split(SEMICOLON_RE);
  const pieces = text.split(',');
  const last = pieces.pop()?.trim().replace(LEADING_AND_RE, '') ?? '';
  return [...pieces, ...last.split(AND_RE)];
}
