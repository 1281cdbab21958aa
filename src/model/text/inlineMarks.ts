// Notes keep their inline styles as markers in the text: the raw text "Call **Anna**" is read as
// "Call Anna" with a bold name. Everything stored, backed up, synced or shared holds raw text;
// whatever shows or searches text without its styles goes through `visibleText`.
//
// Asterisks, underscores and equals signs also stand in passwords, codes to dial, formulas and web
// addresses, which must stay as they were typed. So a typed marker counts only at the edge of a word:
// it opens before one and closes behind one. Where the style buttons need a marker elsewhere, as in the
// middle of a word, they seal it with invisible characters that no keyboard types.

import type { TextRange } from './textRange';

export type InlineStyle = 'bold' | 'italic' | 'strike' | 'code' | 'highlight';

/** A piece of text in one style. The marker is kept, since each style can be written in two ways. */
export type Span = {
  readonly text: string;
  readonly style?: InlineStyle;
  readonly marker?: string;
};

/** The marker for a new styled run. */
const MARKERS: Readonly<Record<InlineStyle, string>> = {
  bold: '**',
  italic: '*',
  strike: '~~',
  code: '`',
  highlight: '==',
};

/** The word joiner: an invisible character that doesn't end a word. */
const SEAL = '\u2060';
const sealedMarker = (style: InlineStyle) => SEAL + MARKERS[style] + SEAL;

const STYLES = new Map<string, InlineStyle>([['_', 'italic']]);
for (const style of ['bold', 'italic', 'strike', 'code', 'highlight'] as const) {
  STYLES.set(MARKERS[style], style).set(sealedMarker(style), style);
}

/** Blanks, dashes, emoji and the like, and letters of scripts that write no blanks between words. */
const GAP =
  '\\s|[^!-~\\u2060\\p{L}\\p{M}\\p{N}]|[\\u0e00-\\u0eff\\u1000-\\u109f\\u1780-\\u17ff\\u2e80-\\uffff]';
const OUTSIDE_ADDRESS = '(?<!(?:https?://|www\\.)\\S{0,300})';
/** 'Password: _Gast_' contains the underscores literally. */
const NO_PASSWORD =
  '(?<!\\b(?:pass(?:wor[dt]|code)?|pwd?|pin|key|user(?:name)?|login|wi-?fi|wlan)(?:[ \\t]*[:=]|[ \\t]is)[ \\t]*' +
  '|\\bpasswor[dt][ \\t])';
/** Quotes, brackets and the end of a sentence may stand between a marker and the next blank. */
const WORD_START = `(?:^|${GAP})["'([{]*`;
const WORD_END = `[)\\]}"'.,;:!?]*(?:$|${GAP})`;
const SIGN_BEFORE = '[!-(+-/:-<>-@[^{|~]';
const SIGN_AFTER = "[!-')+-/:-<>-@\\]^}|]";
const LETTER = '[\\p{L}\\p{M}]';
/** Limited: signs include the tilde, so each tilde of a long row would read all others. */
const SOME_SIGNS = '{0,20}';

/** At least one character besides the marker and signs: '*_*' and '*.*' aren't styled. */
const words = (sign: string) =>
  `(?![\\s/.,;:!?)\\]}])(?=[^${sign}\\n]*?[a-zA-Z\\d\\u0080-\\u{10ffff}])[^${sign}${SEAL}\\n]+(?<![\\s/([{])`;

/** A run from the start of a word to the end of one. */
const atWord = (run: string) => `(?<=${WORD_START})${OUTSIDE_ADDRESS}${run}(?=${WORD_END}|'s\\b)`;

// Two asterisks or tildes are never typed by accident. So these may be next to a sign on one side, as in
// '**$5**/day', and style a part of a word that consists only of letters: 'un**believ**able'.
const doubled = (sign: string, marker: string) => {
  const run = `${marker}${words(sign)}${marker}`;
  return [
    `(?<=(?:^|${GAP})${SIGN_BEFORE}${SOME_SIGNS})${OUTSIDE_ADDRESS}${run}(?=$|${GAP}|${SIGN_AFTER})`,
    `(?<=${SIGN_BEFORE})${OUTSIDE_ADDRESS}${run}(?=${SIGN_AFTER}${SOME_SIGNS}(?:$|${GAP}))`,
    `(?<=${WORD_START}${LETTER}*)${marker}${LETTER}+${marker}(?=${LETTER}*(?:${WORD_END}))`,
  ].join('|');
};

const sealed = (marker: string, sign: string) =>
  `${SEAL}${marker}${SEAL}[^${sign}\\n]+${SEAL}${marker}${SEAL}`;

const anyRun = (...runs: readonly string[]) => new RegExp(runs.join('|'), 'iuy');

/** Styled runs with their markers, by their first character. They stay on one line and don't nest. */
const RUNS: Readonly<Record<string, RegExp>> = {
  // '*100#*' is a phone code, and '*1234# back door 4711*' contains two door codes.
  '*': anyRun(
    doubled('*', '\\*\\*'),
    atWord(`${NO_PASSWORD}\\*(?![\\d#+]+\\*|\\d+#)${words('*')}\\*`),
  ),
  // The underscore at the end of an address belongs to it.
  _: anyRun(atWord(`${NO_PASSWORD}_(?![^_\\n]*(?:https?://|www\\.))${words('_')}_`)),
  '~': anyRun(doubled('~', '~~')),
  '`': anyRun(atWord(`\`(?!\\s)[^\`${SEAL}\\n]+(?<!\\s)\``)),
  '=': anyRun(atWord(`==${words('=')}==`)),
  [SEAL]: anyRun(
    sealed('\\*\\*', '*'),
    sealed('\\*', '*'),
    sealed('~~', '~'),
    sealed('`', '`'),
    sealed('==', '='),
  ),
};

// Most text is plain. Searching for the next marker character first, and trying the pattern only there, makes reading
// a long note several times faster in Hermes.
const MARKER_RE = /[`*~_=\u2060]/g;
const LEADING_MARKER_RE = /^\u2060?(?:\*\*|~~|==|[*_`])\u2060?/;

function runAt(raw: string, start: number): string | undefined {
  const pattern = RUNS[raw.charAt(start)];
  if (!pattern) return undefined;
  pattern.lastIndex = start;
  return pattern.exec(raw)?.[0];
}

/**
 * Splits raw text into its plain and styled pieces.
 *
 *     toSpans('*soft* 2*3*4') // [{ text: 'soft', style: 'italic', marker: '*' }, { text: ' 2*3*4' }]
 */
export function toSpans(raw: string): readonly Span[] {
  const spans: Span[] = [];
  let plainStart = 0;
  MARKER_RE.lastIndex = 0;
  for (let found = MARKER_RE.exec(raw); found; found = MARKER_RE.exec(raw)) {
    const start = found.index;
    const run = runAt(raw, start);
    if (run === undefined) continue;
    const [marker = ''] = LEADING_MARKER_RE.exec(run) ?? [];
    if (start > plainStart) spans.push({ text: raw.slice(plainStart, start) });
    const text = run.slice(marker.length, -marker.length);
    spans.push({ text, style: STYLES.get(marker), marker });
    plainStart = start + run.length;
    MARKER_RE.lastIndex = plainStart;
  }
  if (plainStart < raw.length) spans.push({ text: raw.slice(plainStart) });
  return spans;
}

/** Where the styled runs of a raw text are, with their markers. */
export function styledRanges(raw: string): readonly TextRange[] {
  const ranges: TextRange[] = [];
  let start = 0;
  for (const span of toSpans(raw)) {
    const end = start + span.text.length + 2 * markerOf(span).length;
    if (span.style) ranges.push({ start, end });
    start = end;
  }
  return ranges;
}

/** Writes spans as raw text. Markers that would be read as plain characters there are sealed with invisible ones. */
export function fromSpans(spans: readonly Span[]): string {
  const raw = spans.map(writeSpan).join('');
  let start = 0;
  const written = spans.map((span, index) => {
    const run = writeSpan(span);
    const touchesStyle = Boolean(spans[index - 1]?.style ?? spans[index + 1]?.style);
    const isRead = !span.style || (!touchesStyle && runAt(raw, start) === run);
    start += run.length;
    return isRead ? run : writeSpan({ ...span, marker: span.style && sealedMarker(span.style) });
  });
  return written.join('');
}

function writeSpan(span: Span): string {
  const marker = markerOf(span);
  return marker + span.text + marker;
}

export function visibleOf(spans: readonly Span[]): string {
  return spans.map((span) => span.text).join('');
}

/**
 * The text without markers.
 *
 *     visibleText('Call **Anna** at `noon`') // 'Call Anna at noon'
 */
export function visibleText(raw: string): string {
  return visibleOf(toSpans(raw));
}

/** Converts an offset in the raw text to the visible text. */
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
 * Converts an offset in the visible text to the raw text. Between two spans it belongs to the first one: right after
 * a bold word it is before the closing marker.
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
