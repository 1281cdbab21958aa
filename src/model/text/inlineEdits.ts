// People edit the visible text, notes store the raw text with its markers. Here an edit of the one
// becomes an edit of the other. A styled run never leaves its line, so only the lines that an edit
// touches are written anew.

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

/**
 * Gives the selection a style, or takes the style away where all of it has it. Without a selection
 * the word at the caret is meant. Selections count characters of the visible text.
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

/** Puts new spans in the place of a visible range; `write` writes the lines this touches. */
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

/** Joins neighbours of one style, and keeps the blanks around styled words out of the style. */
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

/** How far two texts agree. Hermes compares stretches far quicker than single characters. */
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
 * Writes lines so that they read as given. Typed characters can pair with markers: an asterisk in a
 * bold word would end the bold there. Runs that are misread for that lose their style, the first of
 * them first. Where the typed text itself holds a whole run, as in "*soon*", that becomes one.
 */
function writeReadably(lines: readonly Span[]): string {
  const wanted = visibleOf(lines);
  const holdsRun = visibleText(wanted) !== wanted;
  let spans = lines;
  // Each round takes twice as many styles as the one before, to be quick on a very long line.
  for (let losses = 1; ; losses *= 2) {
    const raw = fromSpans(spans);
    const read = toSpans(raw);
    const visible = visibleOf(read);
    if (visible === wanted || (holdsRun && isLeftOf(visible, wanted))) return raw;
    // Half an emoji on each side of typed markers becomes a whole one without them.
    if (!spans.some(isStyled)) return raw;
    const misread = spans.findIndex(
      (span, index) => span.style !== read[index]?.style || span.text !== read[index]?.text,
    );
    spans = tidy(loseStyles(spans, misread, losses));
  }
}

const isStyled = (span: Span) => span.style !== undefined;

/** Makes styled spans plain from an index on, or the last one when none follows. */
function loseStyles(spans: readonly Span[], from: number, count: number): readonly Span[] {
  const next = spans.findIndex((span, index) => index >= from && isStyled(span));
  const first = next === -1 ? spans.findLastIndex(isStyled) : next;
  let left = count;
  return spans.map((span, index) => {
    return index < first || !isStyled(span) || left-- <= 0 ? span : { text: span.text };
  });
}

/** Whether a text is what's left of the whole after some characters were taken out. */
function isLeftOf(text: string, whole: string): boolean {
  let offset = 0;
  for (const character of text) {
    offset = whole.indexOf(character, offset) + 1;
    if (offset === 0) return false;
  }
  return true;
}

/** Characters that a run of the style can't hold. */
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
