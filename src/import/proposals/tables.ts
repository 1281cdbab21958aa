import { newId } from '@/model/newId';
import { settleTimes } from '@/model/notes/settleTypedTimes';
import type { Segment, TableSegment, TimelineRow, TimelineSegment } from '@/model/records';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { rowIds } from '@/smart/proposalSegments';
import { type PartTable, rowText } from './parts';
import { SEGMENT_LABELS } from './proposal';

/** More columns don't fit beside each other on a phone. */
const MOST_COLUMNS = 4;

const widthOf = (rows: PartTable) => rows.reduce((most, row) => Math.max(most, row.length), 1);

/**
 * Cells as one text. Where their columns have names, a gap keeps those behind it in their places: a
 * lesson on Friday isn't one on Tuesday.
 */
function joined(cells: readonly string[], names: readonly string[] = []): string {
  const last = cells.findLastIndex((cell) => cell.trim() !== '');
  const isGap = (index: number) => index < last && names[index]?.trim();
  return rowText(cells.map((cell, index) => (cell.trim() === '' && isGap(index) ? '–' : cell)));
}

/** The last column takes what has no column of its own. */
export function tableSegment(rows: PartTable): TableSegment {
  const longest = widthOf(rows);
  const width = Math.min(longest, MOST_COLUMNS);
  const items = rows.map((row) => {
    const own = Array.from({ length: width }, (_, column) => row[column] ?? '');
    const cells =
      row.length > width
        ? own.with(-1, joined(row.slice(width - 1), rows[0]?.slice(width - 1)))
        : own;
    return { id: newId(), cells };
  });
  return { id: newId(), type: 'table', items };
}

/** A timeline whose times were typed elsewhere, in the form in which notes keep them. */
export function timelineSegment(items: readonly TimelineRow[]): Segment {
  const segment: Segment = { id: newId(), type: 'timeline', items };
  return settleTimes(segment, rowIds([segment]), null);
}

export type TableReading = {
  readonly segment: TableSegment | TimelineSegment;
  readonly label: string;
  readonly count: number;
};

const isTimed = ([first = '']: readonly string[]) =>
  first.trim() !== '' && splitTimeLabel(`${first} x`) !== null;

/** A table whose rows begin with times is a timeline. Its times are still as typed. */
export function tableOrTimeline(table: PartTable): TableReading {
  const rows = table.filter((row) => rowText(row) !== '');
  const timed = rows.filter(isTimed).length;
  if (rows.length < 2 || timed < Math.max(2, Math.ceil((rows.length - 1) * 0.6))) {
    const count = Math.max(0, rows.length - 1);
    return { segment: tableSegment(rows), label: SEGMENT_LABELS.table, count };
  }
  const [header = []] = rows;
  const names = widthOf(rows) > MOST_COLUMNS && !isTimed(header) ? header.slice(1) : [];
  const items = rows.map((row, index) =>
    index === 0 && !isTimed(row)
      ? { id: newId(), label: '', text: rowText(row) }
      : {
          id: newId(),
          label: (row[0] ?? '').replace(/\s*\n\s*/g, ' '),
          text: joined(row.slice(1), names),
        },
  );
  return {
    segment: { id: newId(), type: 'timeline', items },
    label: SEGMENT_LABELS.timeline,
    count: items.filter(({ label }) => label !== '').length,
  };
}
