import { applyVisibleEdit, findChange } from '@/model/text/inlineEdits';
import { toSpans, visibleText } from '@/model/text/inlineMarks';

export type Typed = {
  /** The new stored text. */
  readonly raw: string;
  /** Where a style ended whose closing marker was just typed, in visible characters. */
  readonly closedAt: number | null;
};

/**
 * What becomes of the stored text when its visible text is edited. Letters typed right after a bold
 * word belong to it; the next word doesn't.
 *
 * A closing marker may turn out to be none: '_Gast_' is styled until a '2' follows. So up to the next
 * blank, what is typed after one is put into the stored text as it is, to be parsed again.
 */
export function typeText(raw: string, visible: string, closedAt: number | null): Typed {
  const before = visibleText(raw);
  if (before === raw && !/[*_~`=]/.test(visible)) return { raw: visible, closedAt: null };

  const { replaced, typed } = findChange(before, visible);
  const { start, end } = replaced;
  const isClosed = start === closedAt;
  const leavesStyle = start === end && (isClosed || /^\s/.test(typed));
  const at = leavesStyle ? behindStyle(raw, start) : undefined;
  const next =
    at === undefined ? applyVisibleEdit(raw, visible) : raw.slice(0, at) + typed + raw.slice(at);
  const markers = visible.length - visibleText(next).length;
  const isOpen = markers > 0 || (isClosed && !/\s/.test(typed));
  return { raw: next, closedAt: isOpen ? start + typed.length - markers : null };
}

/** Where a visible offset lies in the stored text, behind the style that ends there. None within a style. */
function behindStyle(raw: string, offset: number): number | undefined {
  let visibleEnd = 0;
  let rawEnd = 0;
  for (const { text, marker = '' } of toSpans(raw)) {
    visibleEnd += text.length;
    rawEnd += text.length + 2 * marker.length;
    if (visibleEnd >= offset) {
      return marker && visibleEnd > offset ? undefined : rawEnd - (visibleEnd - offset);
    }
  }
  return undefined;
}
