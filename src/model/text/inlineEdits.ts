// Users edit the visible text, but notes store the raw text with markers. This converts an edit of the former to the
// latter. Styles never cross a line break, so only the edited lines are written again.

import {
  fromSpans,
  type InlineStyle,
  type Span,
  toSpans,
  visibleOf,
  visibleText,
} from './inlineMarks';
import { characterEnd, characterStart } from './wholeCharacters';

export type TextSelection = { readonly start: number; readonly end: number };

/**
 * The raw text after its visible text was edited. Typing goes on in the style of the character
 * before it.
 *
 *     applyVisibleEdit('Call **Ann** at noon', 'Call Anna at noon') // 'Call **Anna** at noon'
 */
export function applyVisibleEdit(raw: string, visible: string): string {
  const spans = toSpans(raw);
  const before = visibleOf(spans);
  if (visible === before) return raw;
  const { replaced, typed, caret } = findChange(before, visible);
  return replaceRange(spans, replaced, styleTyped(typed, spanBefore(spans, caret)), writeReadably);
}

/** Puts one raw text behind another. Each keeps its styles, although their markers now touch other letters. */
export const joinRaw = (first: string, second: string): string =>
  writeReadably(tidy([...toSpans(first), ...toSpans(second)]));

/**
 * Applies a style to the selection, or removes it if the whole selection has it. Without a selection it applies to
 * the word at the caret. Selections count visible characters.
 */
export function toggleStyle(
  raw: string,
  selection: TextSelection,
  style: InlineStyle,
): { readonly text: string; readonly selection: TextSelection } {
  const spans = toSpans(raw);
  const visible = visibleOf(spans);
  const chosen = wholeSelection(visible, selection);
  const range = chosen.start === chosen.end ? wordAround(visible, chosen.start) : chosen;
  const selected = cutSpans(spans, range);
  const replace = (change: (span: Span) => readonly Span[]) =>
    replaceRange(spans, range, selected.flatMap(change), fromSpans);
  const styled = replace((span) => (span.style === style ? [span] : applyStyle(span, style)));
  const text = styled === raw ? replace((span) => [{ text: span.text }]) : styled;
  const isRefused = selected.length === 0 || visibleText(text) !== visible;
  return isRefused ? { text: raw, selection } : { text, selection: chosen };
}

/** Replaces a visible range by new spans. `write` returns the raw text of the affected lines. */
function replaceRange(
  spans: readonly Span[],
  { start, end }: TextSelection,
  replacement: readonly Span[],
  write: (lines: readonly Span[]) => string,
): string {
  const visible = visibleOf(spans);
  const first = start && visible.lastIndexOf('\n', start - 1) + 1;
  const lineBreak = visible.indexOf('\n', end);
  const last = lineBreak === -1 ? visible.length : lineBreak;
  const lines = tidy([
    ...cutSpans(spans, { start: first, end: start }),
    ...replacement,
    ...cutSpans(spans, { start: end, end: last }),
  ]);
  const linesBefore = fromSpans(cutSpans(spans, { start: 0, end: first }));
  const linesAfter = fromSpans(cutSpans(spans, { start: last, end: visible.length }));
  return linesBefore + write(lines) + linesAfter;
}

/** Joins adjacent spans with the same style, and moves spaces at the ends of styled words out of the style. */
const tidy = (spans: readonly Span[]) => join(join(spans).flatMap(blanksOutside));

function join(spans: readonly Span[]): readonly Span[] {
  const joined: Span[] = [];
  for (const span of spans) {
    const last = joined.at(-1);
    if (last && last.style === span.style) {
      joined[joined.length - 1] = { ...last, text: last.text + span.text };
    } else if (span.text) {
      joined.push(span);
    }
  }
  return joined;
}

function blanksOutside(span: Span): readonly Span[] {
  const text = span.text.trim();
  if (!span.style || text === span.text) return [span];
  const start = span.text.indexOf(text);
  return [
    { text: span.text.slice(0, start) },
    { ...span, text },
    { text: span.text.slice(start + text.length) },
  ];
}

function cutSpans(spans: readonly Span[], { start, end }: TextSelection): readonly Span[] {
  const cut: Span[] = [];
  let offset = 0;
  for (const span of spans) {
    const text = span.text.slice(Math.max(start - offset, 0), Math.max(end - offset, 0));
    if (text) cut.push(text === span.text ? span : { ...span, text });
    offset += span.text.length;
  }
  return cut;
}

function spanBefore(spans: readonly Span[], offset: number): Span | undefined {
  let end = 0;
  for (const span of spans) {
    end += span.text.length;
    if (offset > 0 && offset <= end) return span;
  }
  return undefined;
}

type Change = {
  /** What was replaced in the old text. */
  readonly replaced: TextSelection;
  readonly typed: string;
  /** The offset at which the texts begin to differ, which may be in the middle of an emoji. */
  readonly caret: number;
};

/** The smallest stretch of whole characters that turns one text into the other. */
export function findChange(before: string, after: string): Change {
  const shorter = Math.min(before.length, after.length);
  const caret = sharedLength(shorter, (from, to) => before.startsWith(after.slice(from, to), from));
  let start = caret;
  let kept = sharedLength(shorter - caret, (from, to) =>
    before.endsWith(after.slice(after.length - to, after.length - from), before.length - from),
  );
  const isCut = (text: string, offset: number) => characterStart(text, offset) !== offset;
  while (isCut(before, start) || isCut(after, start)) start--;
  while (isCut(before, before.length - kept) || isCut(after, after.length - kept)) kept--;
  return {
    replaced: { start, end: before.length - kept },
    typed: after.slice(start, after.length - kept),
    caret,
  };
}

/** The length of the common beginning. Hermes compares long strings much faster than single characters. */
function sharedLength(most: number, agree: (from: number, to: number) => boolean): number {
  let shared = 0;
  let limit = most;
  while (shared < limit) {
    const middle = Math.ceil((shared + limit) / 2);
    if (agree(shared, middle)) shared = middle;
    else limit = middle - 1;
  }
  return shared;
}

/** A style ends with its line: of several pasted lines only the first goes on in it. */
function styleTyped(typed: string, before: Span | undefined): readonly Span[] {
  const lineBreak = typed.indexOf('\n');
  if (!before?.style) return [{ text: typed }];
  if (lineBreak === -1) return [{ ...before, text: typed }];
  return [{ ...before, text: typed.slice(0, lineBreak) }, { text: typed.slice(lineBreak) }];
}

/**
 * Writes lines so that reading them gives the same styles. Typed characters can look like markers: an asterisk in a
 * bold word would end the bold text there. Then the style that would be misread is removed, one after the other. A
 * complete typed run such as "*soon*" becomes a style.
 */
function writeReadably(lines: readonly Span[]): string {
  const wanted = visibleOf(lines);
  const holdsRun = visibleText(wanted) !== wanted;
  let spans = lines;
  // Each round removes twice as many styles as the last, so that very long lines are fast, too.
  for (let losses = 1; ; losses *= 2) {
    const raw = fromSpans(spans);
    const read = toSpans(raw);
    const visible = visibleOf(read);
    if (visible === wanted || (holdsRun && isLeftOf(visible, wanted))) return raw;
    // No style is left to remove. This happens if markers were typed in the middle of an emoji: its halves join
    // without them.
    if (!spans.some(isStyled)) return raw;
    const misread = spans.findIndex(
      (span, index) => span.style !== read[index]?.style || span.text !== read[index]?.text,
    );
    spans = tidy(loseStyles(spans, misread, losses));
  }
}

const isStyled = (span: Span) => span.style !== undefined;

/** Removes the style of the next styled span from an index on, or of the last one if none follows. */
function loseStyles(spans: readonly Span[], from: number, count: number): readonly Span[] {
  const next = spans.findIndex((span, index) => index >= from && isStyled(span));
  const first = next === -1 ? spans.findLastIndex(isStyled) : next;
  let left = count;
  return spans.map((span, index) => {
    return index < first || !isStyled(span) || left-- <= 0 ? span : { text: span.text };
  });
}

/** Whether `text` is `whole` without some of its characters. */
function isLeftOf(text: string, whole: string): boolean {
  let offset = 0;
  for (const character of text) {
    offset = whole.indexOf(character, offset) + 1;
    if (offset === 0) return false;
  }
  return true;
}

/** Characters that can't be in text with this style. */
const OWN_MARKER_RE: Readonly<Record<InlineStyle, RegExp>> = {
  bold: /\*/,
  italic: /[*_]/,
  strike: /~/,
  code: /`/,
  highlight: /=/,
};

/** Styles each line by itself. */
const applyStyle = (span: Span, style: InlineStyle): readonly Span[] =>
  span.text
    .split(/(\n)/)
    .flatMap((text) =>
      blanksOutside(OWN_MARKER_RE[style].test(text) ? { ...span, text } : { text, style }),
    );

function wholeSelection(text: string, selection: TextSelection): TextSelection {
  const within = (offset: number) => Math.min(Math.max(offset, 0), text.length);
  const start = characterStart(text, within(Math.min(selection.start, selection.end)));
  if (selection.start === selection.end) return { start, end: start };
  return { start, end: characterEnd(text, within(Math.max(selection.start, selection.end))) };
}

const WORD_CHARACTER_RE = /^[\p{L}\p{N}'’_-]/u;

function wordAround(text: string, caret: number): TextSelection {
  const isWordAt = (at: number) => WORD_CHARACTER_RE.test(text.slice(at, at + 2));
  let start = caret;
  let end = caret;
  while (start > 0 && isWordAt(characterStart(text, start - 1))) {
    start = characterStart(text, start - 1);
  }
  while (end < text.length && isWordAt(end)) end = characterEnd(text, end + 1);
  return { start, end };
}
