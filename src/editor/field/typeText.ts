import { applyVisibleEdit, toggleStyle } from '@/model/text/inlineEdits';
import { type InlineStyle, toSpans, visibleText } from '@/model/text/inlineMarks';

export type Typed = {
  /** The new stored text. */
  readonly raw: string;
  /** Where a style ended whose closing marker was just typed, in visible characters. */
  readonly closedAt: number | null;
};

/**
 * What becomes of the stored text when its visible text is edited. Letters typed right after a bold
 * word belong to it; the next word doesn't, and neither does anything after a closing marker.
 */
export function typeText(raw: string, visible: string, closedAt: number | null): Typed {
  const next = applyVisibleEdit(raw, visible);
  if (next === visible && !/[*_~`=]/.test(next)) return { raw: next, closedAt: null };

  const { start, end } = typedRange(visibleText(raw), visible);
  const markers = visible.length - visibleText(next).length;
  if (markers > 0) return { raw: next, closedAt: end - markers };

  const endsStyle = start === closedAt || /^\s/.test(visible.slice(start, end));
  const style = endsStyle ? styleEndingAt(raw, start) : undefined;
  return { raw: style ? toggleStyle(next, { start, end }, style).text : next, closedAt: null };
}

function typedRange(before: string, after: string) {
  const most = Math.min(before.length, after.length);
  let start = 0;
  while (start < most && before[start] === after[start]) start++;
  let same = 0;
  while (same < most - start && before.at(-1 - same) === after.at(-1 - same)) same++;
  return { start, end: after.length - same };
}

function styleEndingAt(raw: string, offset: number): InlineStyle | undefined {
  let end = 0;
  return toSpans(raw).find((span) => {
    end += span.text.length;
    return end === offset;
  })?.style;
}
