import { toSpans } from '@/model/text/inlineMarks';

/** Characters between which other programs read a style, also within a word. An address is left as it is. */
const STYLED_ELSEWHERE_RE =
  /(?:https?:\/\/|www\.)\S+|(\*\*?|~~|`|(?<![\p{L}\p{N}_])__?)(?=\S)([^\n]{0,200}?\S)\1/gu;

/**
 * A text with its styles as Markdown, in which all other characters stand for themselves.
 *
 *     markdownText('**Wifi** P4ss*word*2024') // '**Wifi** P4ss\\*word\\*2024'
 */
export const markdownText = (raw: string): string =>
  toSpans(raw)
    .map(({ text, marker }) => {
      if (!marker) return text.replace(STYLED_ELSEWHERE_RE, escapeMarkers);
      const mark = marker.replaceAll('\u2060', '');
      return mark + text + mark;
    })
    .join('');

function escapeMarkers(found: string, marker: string | undefined, words: string): string {
  if (!marker) return found;
  const escaped = marker.replace(/./g, '\\$&');
  return escaped + words + escaped;
}
