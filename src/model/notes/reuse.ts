import { newId } from '@/model/newId';
import type { ColumnSide, ListItem, Segment, TextSegment } from '@/model/records';
import { withWrittenDay } from './writtenOn';

/**
 * `preset` makes a fresh start of the copy: what templates, repeating notes and starters hold.
 * `duplicate` keeps the counts and amounts: what copied pages and applied templates get.
 */
export type ReuseMode = 'preset' | 'duplicate';

type WithId = { readonly id: string };
type MakeId = (old: string) => string;

/** A copy of the segment under new ids, ready to be used again: unticked, with no log times. */
export function reuseSegment(segment: Segment, mode: ReuseMode, makeId?: MakeId): Segment {
  const fresh = mode === 'preset';
  switch (segment.type) {
    case 'checklist':
      return withNewRows(segment, makeId, (item) => ({ ...writtenAnew(item), done: false }));
    case 'bullets':
    case 'numbered':
      return withNewRows(segment, makeId, writtenAnew);
    case 'text':
      return withNewIds(writtenAnew(segment), makeId);
    case 'log':
      return withNewRows(segment, makeId, (row) => ({ ...row, time: '' }));
    case 'tally':
      return withNewRows(segment, makeId, (row) => (fresh ? { ...row, count: 0 } : row));
    case 'sum':
      return withNewRows(segment, makeId, (row) => (fresh ? { ...row, amount: '' } : row));
    default:
      return withNewIds(segment, makeId);
  }
}

/** Forgets when the text was written: in the copy, "tomorrow" is the day after the copy's own. */
function writtenAnew<T extends ListItem | TextSegment>(text: T): T {
  if (!('utcOffset' in text)) return withWrittenDay(text, undefined);
  const { utcOffset: _, ...others } = text;
  return withWrittenDay(others as T, undefined);
}

/** The same segment under a new id, with new ids for everything in it that has one. */
export function withNewIds(segment: Segment, makeId?: MakeId): Segment {
  if (segment.type === 'columns') {
    const left = withNewItems(segment.left, makeId);
    const right = withNewItems(segment.right, makeId);
    return { ...renewed(segment, makeId), left, right };
  }
  return 'items' in segment
    ? withNewRows<WithId, typeof segment>(segment, makeId)
    : renewed(segment, makeId);
}

/**
 * The segment's structure without its words, ready to be filled in. Null for kinds that are nothing
 * but their content.
 */
export function layoutSegment(segment: Segment): Segment | null {
  switch (segment.type) {
    case 'text':
    case 'callout':
    case 'toggle':
      return { ...renewed(segment), text: '' };
    case 'quote':
      return { ...renewed(segment), text: '', who: '' };
    case 'checklist':
      return { ...renewed(segment), items: [{ id: newId(), text: '', done: false }] };
    case 'bullets':
    case 'numbered':
      return { ...renewed(segment), items: [{ id: newId(), text: '' }] };
    case 'timeline':
      return { ...renewed(segment), items: [{ id: newId(), label: '', text: '' }] };
    case 'log':
      return { ...renewed(segment), items: [{ id: newId(), time: '', text: '' }] };
    case 'tally':
      return { ...renewed(segment), items: [{ id: newId(), text: '', count: 0 }] };
    case 'sum':
      return { ...renewed(segment), items: [{ id: newId(), text: '', amount: '' }] };
    case 'table': {
      const [header] = segment.items;
      const emptyRow = header && { id: newId(), cells: header.cells.map(() => '') };
      return { ...renewed(segment), items: emptyRow ? [renewed(header), emptyRow] : [] };
    }
    case 'columns':
      return {
        ...renewed(segment),
        left: { title: segment.left.title, items: [{ id: newId(), text: '' }] },
        right: { title: segment.right.title, items: [{ id: newId(), text: '' }] },
      };
    case 'photo':
    case 'sketch':
    case 'link':
      return null;
    case 'heading':
    case 'divider':
    case 'location':
      return renewed(segment);
  }
}

function renewed<T extends WithId>(record: T, makeId: MakeId = () => newId()): T {
  return { ...record, id: makeId(record.id) };
}

function withNewRows<R extends WithId, S extends WithId & { readonly items: readonly R[] }>(
  segment: S & { readonly items: readonly R[] },
  makeId?: MakeId,
  change: (row: R) => R = (row) => row,
): S {
  const items = segment.items.map((row) => renewed(change(row), makeId));
  return { ...renewed(segment, makeId), items };
}

function withNewItems(side: ColumnSide, makeId?: MakeId): ColumnSide {
  return { ...side, items: side.items.map((item) => renewed(item, makeId)) };
}
