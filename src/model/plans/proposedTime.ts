import type { TimelineRow } from '@/model/records';

const PROPOSED = '14:00';

/** The time that a plan proposes for its first row, in grey, as long as no row has one. */
export const proposedTime = (rows: readonly TimelineRow[]): string | null =>
  rows.every(({ label }) => label.trim() === '') ? PROPOSED : null;

/** The rows with the time that the user accepted by writing beside it. */
export function takeProposedTime(rows: readonly TimelineRow[]): readonly TimelineRow[] {
  const [first] = rows;
  const label = proposedTime(rows);
  return first && label && first.text.trim() !== '' ? rows.with(0, { ...first, label }) : rows;
}
