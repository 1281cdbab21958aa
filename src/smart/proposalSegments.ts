import { isRowSegment } from '@/model/kinds';
import { newId } from '@/model/newId';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { settleTimes } from '@/model/notes/settleTypedTimes';
import type { ColumnSide, Segment } from '@/model/records';
import { type AnalysisOptions, analyzeAll } from './analysis/analyzeAll';
import type { ProposedSide, SegmentProposal } from './analysis/proposal';

/** Changes each text on its way into a segment, for example makes words bold. */
export type Format = (text: string) => string;

const asTyped: Format = (text) => text;

/** Returns the id for a new segment by its kind, or for a row by its text. */
export type IdOf = (what: string) => string;

const anyId: IdOf = () => newId();

/** The segment of a proposal, with its times as typed. Empty for a proposal that is only its intro. */
function proposalSegment(proposal: SegmentProposal, format: Format, idOf: IdOf): Segment[] {
  if (proposal.kind === 'text') return [];
  const id = idOf(proposal.kind);
  const side = ({ title, items }: ProposedSide): ColumnSide => ({
    title,
    items: items.map((text) => ({ id: idOf(text), text: format(text) })),
  });
  switch (proposal.kind) {
    case 'link':
      return [{ id, type: 'link', url: proposal.url }];
    case 'columns': {
      const { left, right } = proposal.columns;
      return [{ id, type: 'columns', left: side(left), right: side(right) }];
    }
    case 'quote':
      return [{ id, type: 'quote', ...proposal.quote }];
    case 'callout':
      return [{ id, type: 'callout', text: format(proposal.quote.text) }];
    case 'table': {
      const items = proposal.rows.map((cells) => ({ id: idOf(cells.join(' ')), cells }));
      return [{ id, type: 'table', items }];
    }
    case 'toggle':
      return [{ id, type: 'toggle', ...proposal.toggle }];
  }

  const { kind, items } = proposal;
  const rows = items.map((item) => ({ id: idOf(item.text), text: format(item.text) }));
  switch (kind) {
    case 'timeline': {
      const timed = rows.map((row, index) => ({ ...row, label: items[index]?.label ?? '' }));
      return [{ id, type: kind, items: timed }];
    }
    case 'log': {
      const timed = rows.map((row, index) => ({ ...row, time: items[index]?.label ?? '' }));
      return [{ id, type: kind, items: timed }];
    }
    case 'tally': {
      const counted = rows.map((row, index) => ({ ...row, count: items[index]?.count ?? 0 }));
      return [{ id, type: kind, items: counted }];
    }
    case 'sum': {
      const paid = rows.map((row, index) => ({ ...row, amount: items[index]?.amount ?? '' }));
      return [{ id, type: kind, items: paid }];
    }
    case 'checklist': {
      const open = rows.map((row, index) => ({ ...row, done: items[index]?.done === true }));
      return [{ id, type: kind, items: open }];
    }
    default:
      return [{ id, type: kind, items: rows }];
  }
}

/**
 * All segments of the proposals in order, with each intro as a text above its block. Times stay as typed, since their
 * meaning depends on the day of the note.
 */
export const proposalSegments = (
  proposals: readonly SegmentProposal[],
  format: Format = asTyped,
  idOf: IdOf = anyId,
): Segment[] =>
  proposals.flatMap((proposal): Segment[] => [
    ...(proposal.intro
      ? [{ id: idOf('text'), type: 'text', text: format(proposal.intro) } as const]
      : []),
    ...proposalSegment(proposal, format, idOf),
  ]);

/** The ids of all rows in these segments. */
export const rowIds = (segments: readonly Segment[]): ReadonlySet<string> =>
  new Set(
    segments.flatMap((segment) => (isRowSegment(segment) ? segment.items : []).map(({ id }) => id)),
  );

/** The segments for a plain text, or a single text segment. Its times are read without a certain day. */
export function formatAsSegments(
  text: string,
  options: AnalysisOptions = { page: true },
): Segment[] {
  const proposals = analyzeAll(text, options);
  if (!proposals) return [makeTextSegment(text)];
  const segments = proposalSegments(proposals);
  return segments.map((segment) => settleTimes(segment, rowIds(segments), null));
}
