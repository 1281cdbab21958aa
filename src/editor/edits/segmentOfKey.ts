import { isRowSegment } from '@/model/kinds';
import type { Row, Segment } from '@/model/records';

const ROW_FIELDS = ['item', 'label', 'amount'];

/** The segment that a focus key stands in: the place where something new goes. The title is in none. */
export function segmentOfKey(segments: readonly Segment[], key: string): Segment | undefined {
  const [field = '', id] = key.split(':');
  if (field === 'title') return undefined;
  if (!ROW_FIELDS.includes(field)) return segments.find((segment) => segment.id === id);
  return segments.find(
    (segment) => isRowSegment(segment) && segment.items.some((row: Row) => row.id === id),
  );
}
