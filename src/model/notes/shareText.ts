import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { Block, Segment } from '@/model/records';
import { aboutTotal } from '@/model/text/aboutTotal';
import { visibleText } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { formatTotal, sumAmounts } from '@/model/text/money';
import { showLabel } from '@/model/time/showLabel';
import { segmentPlainText } from './plainText';

/** A line of a note for others. What stands before and after its text can have columns of its own. */
export type SharedLine = {
  /** A box, a number, a time. */
  readonly lead?: string;
  readonly text: string;
  /** An amount, a count. */
  readonly end?: string;
};

export const DONE_BOX = '☑';

/** The box before a checklist item in a text for others. */
export const boxOf = (done?: boolean) => (done ? DONE_BOX : '☐');

/** A note's title for others, empty for the default title. */
export function sharedTitle(title: string): string {
  const shown = visibleText(title).trim();
  return shown === DEFAULT_TEXT_TITLE ? '' : shown;
}

/**
 * A note as text that reads well wherever it is pasted.
 *
 *     blockShareText(packing) // 'Packing\n☑ Tent\n☐ Stove'
 */
export function blockShareText({ title, segments }: Pick<Block, 'title' | 'segments'>): string {
  const lines = segments.flatMap((segment) => {
    const joint = segment.type === 'tally' ? ': ' : ' ';
    return sharedLines(segment).map(({ lead = '', text, end = '' }) =>
      [[lead, text].filter(isWritten).join(' '), end].filter(isWritten).join(joint),
    );
  });
  return [sharedTitle(title), ...lines].join('\n').trim();
}

/** What others get to see of a segment, without empty lines and inline styles. */
export function sharedLines(segment: Segment): readonly SharedLine[] {
  switch (segment.type) {
    case 'checklist':
      return written(segment.items, ({ done }) => ({ lead: boxOf(done) }));
    case 'bullets':
      return written(segment.items, () => ({ lead: '•' }));
    case 'numbered':
      return written(segment.items, (_, index) => ({ lead: `${index + 1}.` }));
    case 'tally':
      return written(segment.items, ({ count }) => ({ end: String(count) }));
    case 'timeline': {
      const labels = showTimelineLabels(segment.items.map(({ label }) => label));
      return withLabels(segment.items.map(({ text }, index) => [labels[index] ?? '', text]));
    }
    case 'log':
      return withLabels(segment.items.map(({ time, text }) => [showLabel(time), text]));
    case 'sum': {
      const total = formatTotal(sumAmounts(segment.items.map(({ amount }) => amount)));
      const rows = segment.items.map(({ text, amount }) => ({
        text: visibleText(text),
        end: amount.trim(),
      }));
      const all = [
        ...rows,
        { text: 'Total', end: total },
        { text: aboutTotal(segment.items), end: '' },
      ];
      return all.filter(({ text, end }) => isWritten(text + end));
    }
    default:
      return segmentPlainText(segment)
        .split('\n')
        .filter(isWritten)
        .map((text) => ({ text }));
  }
}

function written<Row extends { readonly text: string }>(
  rows: readonly Row[],
  around: (row: Row, index: number) => Omit<SharedLine, 'text'>,
): readonly SharedLine[] {
  return rows
    .filter(({ text }) => isWritten(visibleText(text)))
    .map((row, index) => ({ text: visibleText(row.text), ...around(row, index) }));
}

const withLabels = (rows: readonly (readonly [label: string, text: string])[]) =>
  rows
    .map(([lead, text]) => ({ lead, text: visibleText(text) }))
    .filter(({ lead, text }) => isWritten(lead + text));
