import { newId } from '@/model/newId';
import { makeLinkSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { ColumnSide, Millis, Segment } from '@/model/records';
import { atStart } from '@/model/text/wordPattern';
import { settleLog, settleTimeline } from '@/model/time/settleTimes';
import { type AnalysisOptions, analyzeAll } from './analysis/analyzeAll';
import type { ProposalItem, ProposedSide, SegmentProposal } from './analysis/proposal';
import { EVENING_EVENTS, MORNING_EVENTS } from './vocabulary/dayParts';

/** What is done to each written text on its way into a segment, such as bolding. */
export type Format = (text: string) => string;

const asTyped: Format = (text) => text;

const OPEN_TIME_RE = /^(?:\d|1[01]):\d\d$/;
const MORNING_RE = atStart(MORNING_EVENTS);
const EVENING_RE = atStart(EVENING_EVENTS);

/** Breakfast at 7:00 is in the morning, dinner isn't; the rows around them follow. */
function likelyLabel({ label = '', text }: ProposalItem): string {
  if (!OPEN_TIME_RE.test(label)) return label;
  if (MORNING_RE.test(text)) return `${label}am`;
  return EVENING_RE.test(text) ? `${label}pm` : label;
}

/** The segment that a proposal stands for; none for one that is only its intro. */
function proposalSegment(proposal: SegmentProposal, format: Format, now: Millis): Segment[] {
  const id = newId();
  const side = ({ title, items }: ProposedSide): ColumnSide => ({
    title,
    items: items.map((text) => ({ id: newId(), text: format(text) })),
  });
  switch (proposal.kind) {
    case 'text':
      return [];
    case 'link':
      return [makeLinkSegment(proposal.url)];
    case 'columns': {
      const { left, right } = proposal.columns;
      return [{ id, type: 'columns', left: side(left), right: side(right) }];
    }
    case 'quote':
      return [{ id, type: 'quote', ...proposal.quote }];
    case 'callout':
      return [{ id, type: 'callout', text: format(proposal.quote.text) }];
    case 'table': {
      const items = proposal.rows.map((cells) => ({ id: newId(), cells }));
      return [{ id, type: 'table', items }];
    }
    case 'toggle':
      return [{ id, type: 'toggle', ...proposal.toggle }];
  }

  const { kind, items } = proposal;
  const rows = items.map((item) => ({ id: newId(), text: format(item.text) }));
  const labels = items.map((item) => item.label ?? '');
  switch (kind) {
    case 'timeline': {
      const settled = settleTimeline(items.map(likelyLabel), now);
      const timed = rows.map((row, index) => ({ ...row, label: settled[index] ?? '' }));
      return [{ id, type: kind, items: timed }];
    }
    case 'log': {
      const settled = settleLog(labels, now);
      const timed = rows.map((row, index) => ({ ...row, time: settled[index] ?? '' }));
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

/** All segments of the proposals in order, each intro line as a text in front of its block. */
export const proposalSegments = (
  proposals: readonly SegmentProposal[],
  format: Format = asTyped,
  now: Millis = Date.now(),
): Segment[] =>
  proposals.flatMap((proposal) => [
    ...(proposal.intro ? [makeTextSegment(format(proposal.intro))] : []),
    ...proposalSegment(proposal, format, now),
  ]);

/** Plain text as the segments it looks like, one text segment when it looks like none. */
export function formatAsSegments(
  text: string,
  options: AnalysisOptions = { page: true },
): Segment[] {
  const proposals = analyzeAll(text, options);
  return proposals ? proposalSegments(proposals) : [makeTextSegment(text)];
}
