import { fromSpans, type Span, toSpans } from '@/model/text/inlineMarks';
import type { TextRange } from '@/model/text/textRange';
import type { RowsProposal, SegmentProposal } from './proposal';

type Restore = (found: readonly SegmentProposal[]) => readonly SegmentProposal[];

/** Bold text with one of these keeps its markers, so that the comma in it doesn't separate items. */
const SEPARATOR_RE = /,(?!\d)|[;|+&]|\s\/|\band\b/i;

/**
 * Removes the bold markers, so that the analysis doesn't depend on what an earlier pass made bold. `restore` puts
 * them back into the results.
 *
 *     liftBold('**9am** call **Anna**').text // '9am call Anna'
 */
export function liftBold(raw: string): { readonly text: string; readonly restore: Restore } {
  if (!raw.includes('**')) return { text: raw, restore: (found) => found };
  let text = '';
  const bolds: TextRange[] = [];
  for (const span of toSpans(raw)) {
    const marker = span.marker ?? '';
    if (span.style === 'bold' && !SEPARATOR_RE.test(span.text)) {
      bolds.push({ start: text.length, end: text.length + span.text.length });
      text += span.text;
    } else {
      text += marker + span.text + marker;
    }
  }
  return { text, restore: (found) => restoreBold(text, bolds, found) };
}

/** The results are in the same order as in the text, so each one is searched after the end of the last. */
function restoreBold(
  source: string,
  bolds: readonly TextRange[],
  found: readonly SegmentProposal[],
) {
  let cursor = 0;
  const mark = (piece: string): string => {
    const start = source.indexOf(piece, cursor);
    if (start < 0) return piece;
    const end = start + piece.length;
    cursor = end;
    const spans: Span[] = [];
    let copied = start;
    for (const bold of bolds) {
      if (bold.start < start || bold.end > end) continue;
      spans.push({ text: source.slice(copied, bold.start) });
      spans.push({ text: source.slice(bold.start, bold.end), style: 'bold' });
      copied = bold.end;
    }
    return fromSpans([...spans, { text: source.slice(copied, end) }]);
  };
  return found.map((proposal): SegmentProposal => {
    const lead = proposal.intro ? { intro: mark(proposal.intro) } : {};
    if (!isRows(proposal)) return { ...proposal, ...lead };
    const items = proposal.items.map((item) => ({ ...item, text: mark(item.text) }));
    return { ...proposal, ...lead, items };
  });
}

const isRows = (proposal: SegmentProposal): proposal is RowsProposal => proposal.items.length > 0;
