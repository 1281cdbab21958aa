// What a person sees as one character may be many code units: a family emoji has eleven. Hermes has
// no Intl.Segmenter, so the rules that matter in notes are here: joined emoji, skin tones, flags,
// keycaps, accents, and Korean syllables stored in parts.

/** A code point that belongs to the character before it. */
const EXTENDS_RE =
  /^(?:[\u1160-\u11ff\u200c-\u200d\p{M}]|[\u{1f3fb}-\u{1f3ff}\u{e0020}-\u{e007f}])/u;
const PICTOGRAPH_RE = /^\p{Extended_Pictographic}/u;
const JOINER = 0x200d;
/** Below this, every code unit is a character of its own. */
const FIRST_EXTENDER = 0x300;

/**
 * The text's beginning, at most `max` code units long, without a broken character at its end.
 *
 *     cutText('Trip 🏝️', 7) // 'Trip '
 */
export function cutText(text: string, max: number): string {
  return text.length <= max ? text : text.slice(0, characterStart(text, max));
}

/**
 * The text without lone surrogates. A program that types may leave half an emoji behind, and neither
 * databases nor addresses take it.
 */
export const dropHalfCharacters = (text: string): string => text.replace(/\p{Surrogate}/gu, '');

/** The text in at most `max` code units, with "…" in the place of what is left out. */
export const shorten = (text: string, max: number): string =>
  text.length <= max ? text : `${cutText(text, max - 1).trimEnd()}…`;

/** The offset itself, or the start of the character it lies in. */
export function characterStart(text: string, offset: number): number {
  let start = offset;
  while (isInsideCharacter(text, start)) start--;
  return start;
}

/** The offset itself, or the end of the character it lies in. */
export function characterEnd(text: string, offset: number): number {
  let end = offset;
  while (isInsideCharacter(text, end)) end++;
  return end;
}

function isInsideCharacter(text: string, offset: number): boolean {
  if (offset <= 0 || offset >= text.length) return false;
  const next = text.charCodeAt(offset);
  if (next < FIRST_EXTENDER) return false;
  const previous = text.charCodeAt(offset - 1);
  if (isLowSurrogate(next) && isHighSurrogate(previous)) return true;
  const following = text.slice(offset, offset + 2);
  if (EXTENDS_RE.test(following)) return true;
  if (previous === JOINER) return PICTOGRAPH_RE.test(following);
  return isFlagHalf(text, offset) && flagHalvesBefore(text, offset) % 2 === 1;
}

const isHighSurrogate = (unit: number) => unit >= 0xd800 && unit <= 0xdbff;
const isLowSurrogate = (unit: number) => unit >= 0xdc00 && unit <= 0xdfff;

/** A flag is two letters of its own alphabet, each a surrogate pair. */
function isFlagHalf(text: string, offset: number): boolean {
  const code = text.codePointAt(offset) ?? 0;
  return code >= 0x1f1e6 && code <= 0x1f1ff;
}

function flagHalvesBefore(text: string, offset: number): number {
  let count = 0;
  while (isFlagHalf(text, offset - 2 * (count + 1))) count++;
  return count;
}
