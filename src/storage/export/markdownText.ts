import { toSpans } from '@/model/text/inlineMarks';

/**
 * Pairs of characters that other programs read as a style, even within a word. Matches addresses to skip
 * them.
 */
const STYLED_ELSEWHERE_RE =
  /(?:https?:\/\/|www\.)\S+|(\*\*?|~~|(?<![\p{L}\p{N}_])__?)(?=\S)([^\n]{0,200}?\S)\1/gu;

/** A backslash would escape the sign behind it, and a backtick begin code. */
const SPECIAL_RE = /\\(?=[!-/:-@[-`{-~]|$)|`/g;

/**
 * A text with its styles as Markdown, in which all other characters stand for themselves.
 *
 *     markdownText('**Wifi** P4ss*word*2024') // '**Wifi** P4ss\\*word\\*2024'
 */
export const markdownText = (raw: string): string =>
  toSpans(raw)
    .map(({ text, style, marker = '' }) => {
      const mark = marker.replaceAll('\u2060', '');
      return mark + (style === 'code' ? text : escapeText(text)) + mark;
    })
    .join('');

const escapeText = (text: string) =>
  text.replace(SPECIAL_RE, '\\$&').replace(STYLED_ELSEWHERE_RE, escapeMarkers);

function escapeMarkers(found: string, marker: string | undefined, words: string): string {
  if (!marker) return found;
  const escaped = marker.replace(/./g, '\\$&');
  return escaped + words + escaped;
}
