import { type InlineRun, parseInline } from '@/model/text/inlineLinks';

/** Non-breaking, so that it never stays behind at the end of a line. */
const BLANK = '\u00A0';

/** The text of a run as it is read: code stands a little apart from the words around it. */
export const shownText = ({ text, style }: InlineRun) =>
  style === 'code' ? BLANK + text + BLANK : text;

/** Where an offset in the text as it is read lies in the text as it is edited. */
export function editedOffset(raw: string, shownOffset: number): number {
  let shown = 0;
  let edited = 0;
  for (const run of parseInline(raw)) {
    const { length } = shownText(run);
    if (shownOffset <= shown + length) {
      const apart = (length - run.text.length) / 2;
      return edited + Math.min(Math.max(shownOffset - shown - apart, 0), run.text.length);
    }
    shown += length;
    edited += run.text.length;
  }
  return edited;
}
