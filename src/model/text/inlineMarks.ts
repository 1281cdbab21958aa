// Notes keep their inline styles as markers in the text: the raw text "Call **Anna**" is read as
// "Call Anna" with a bold name. Everything stored, backed up, synced or shared holds raw text;
// whatever shows or searches text without its styles goes through `visibleText`.

export type InlineStyle = 'bold' | 'italic' | 'strike' | 'code' | 'highlight';

/** A piece of text in one style. The marker is kept, since italics can be written in two ways. */
export type Span = {
  readonly text: string;
  readonly style?: InlineStyle;
  readonly marker?: string;
};

/** The marker a new run is written with. */
const MARKERS: Readonly<Record<InlineStyle, string>> = {
  bold: '**',
  italic: '*',
  strike: '~~',
  code: '`',
  highlight: '==',
};
const STYLES = new Map<string, InlineStyle>([
  ['**', 'bold'],
  ['*', 'italic'],
  ['_', 'italic'],
  ['~~', 'strike'],
  ['`', 'code'],
  ['==', 'highlight'],
]);

/**
 * A styled run with its markers. Runs stay on one line and don't nest. It also matches underscores
 * within names (snake_case_words), which style nothing.
 */
export const INLINE_RE =
  /`[^`\n]+`|\*\*[^*\n]+\*\*|~~[^~\n]+~~|\*[^*\s][^*\n]*\*|_[^_\s][^_\n]*_|==[^=\n]+==/g;

// Most text is plain. Looking for the next marker character first and trying the whole pattern only
// there makes reading a long note several times faster in Hermes.
const MARKER_RE = /[`*~_=]/g;
const RUN_RE = new RegExp(INLINE_RE.source, 'y');
const NAME_CHARACTER_RE = /\w/;
/** What stands between two comparisons, as in 'a == b && c == d', and codes to dial: '*100*5#'. */
const NO_RUN_RE = /^(?:==\s.*\s==|\*\d+\*)$/;

/**
 * Splits raw text into its plain and styled pieces. The underscores of names, the asterisks of formulas
 * and what follows a backslash, as in '¯\_(ツ)_/¯', are no markers.
 */
export function toSpans(raw: string): readonly Span[] {
  const spans: Span[] = [];
  let plainStart = 0;
  MARKER_RE.lastIndex = 0;
  for (let found = MARKER_RE.exec(raw); found; found = MARKER_RE.exec(raw)) {
    const start = found.index;
    RUN_RE.lastIndex = start;
    const run = RUN_RE.exec(raw)?.[0];
    if (run === undefined) continue;
    MARKER_RE.lastIndex = start + run.length;
    const marker = STYLES.has(run.slice(0, 2)) ? run.slice(0, 2) : run.slice(0, 1);
    const before = raw.charAt(start - 1);
    if (before === '\\' || (marker === '_' && NAME_CHARACTER_RE.test(before))) continue;
    if (NO_RUN_RE.test(run) || (marker.startsWith('*') && isWithinCode(raw, start))) continue;
    if (start > plainStart) spans.push({ text: raw.slice(plainStart, start) });
    const text = run.slice(marker.length, -marker.length);
    spans.push({ text, style: STYLES.get(marker), marker });
    plainStart = start + run.length;
  }
  if (plainStart < raw.length) spans.push({ text: raw.slice(plainStart) });
  return spans;
}

/** No word with a digit in it is longer. */
const WORD_WINDOW = 40;

/** Whether the asterisks here stand within a word that holds a digit: '2*3*4', 'x**2', 'P4ss*word*'. */
function isWithinCode(raw: string, at: number): boolean {
  let end = at;
  while (raw.charAt(end) === '*') end += 1;
  const [, word = ''] = /(\S*\w)\**$/.exec(raw.slice(Math.max(0, at - WORD_WINDOW), at)) ?? [];
  return word !== '' && /\d/.test(word + raw.charAt(end)) && /\w/.test(raw.charAt(end));
}

/** Writes spans as raw text. */
export function fromSpans(spans: readonly Span[]): string {
  return spans
    .map((span) => {
      const marker = markerOf(span);
      return marker + span.text + marker;
    })
    .join('');
}

export function visibleOf(spans: readonly Span[]): string {
  return spans.map((span) => span.text).join('');
}

/**
 * The text as a person reads it.
 *
 *     visibleText('Call **Anna** at `noon`') // 'Call Anna at noon'
 */
export function visibleText(raw: string): string {
  return visibleOf(toSpans(raw));
}

/** Where an offset in the raw text lies in the visible text. */
export function rawToVisible(raw: string, offset: number): number {
  let rawStart = 0;
  let visibleStart = 0;
  for (const span of toSpans(raw)) {
    const marker = markerOf(span).length;
    const { length } = span.text;
    if (offset <= rawStart + length + 2 * marker) {
      return visibleStart + Math.min(Math.max(offset - rawStart - marker, 0), length);
    }
    rawStart += length + 2 * marker;
    visibleStart += length;
  }
  return visibleStart;
}

/**
 * Where an offset in the visible text lies in the raw text. Between two spans it belongs to the
 * earlier one: right after a bold word it lies before the closing marker.
 */
export function visibleToRaw(raw: string, offset: number): number {
  let rawStart = 0;
  let visibleStart = 0;
  for (const span of toSpans(raw)) {
    const marker = markerOf(span).length;
    const { length } = span.text;
    if (offset <= visibleStart + length) return rawStart + marker + offset - visibleStart;
    rawStart += length + 2 * marker;
    visibleStart += length;
  }
  return raw.length;
}

function markerOf({ style, marker }: Span): string {
  return style ? (marker ?? MARKERS[style]) : '';
}
