// Small damage in a backup that can be mended without touching a word. Each function returns the very
// record it was given when there is nothing to mend.
import {
  type Check,
  isBoolean,
  isId,
  isNumber,
  isPhotoName,
  isPlainRecord,
  isText,
  listOf,
  optional,
  type PlainRecord,
  validShareInfo,
} from '@/model/exchange/checkRecords';
import { ROW_KINDS } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import { own } from '@/model/own';

export function repairPage(page: unknown): unknown {
  if (!isPlainRecord(page)) return page;
  return withDistinctNotes(withWholeCover(withoutWrong(page, { shared: validShareInfo })));
}

export function repairNote(note: unknown): unknown {
  if (!isPlainRecord(note) || !Array.isArray(note.segments)) return note;
  const segments = mapChanged(withDistinctIds(note.segments), repairSegment);
  return withoutWrong(segments === note.segments ? note : { ...note, segments }, {
    shared: validShareInfo,
    titlePlaceholder: isText,
    standalone: isBoolean,
    fromPage: isText,
  });
}

/** Of several notes with one id the first keeps it. The others come as notes of their own. */
export function renameRepeated(notes: readonly unknown[]): readonly unknown[] {
  const isFirst = firstOnly();
  return mapChanged(notes, (note) => {
    if (!isPlainRecord(note) || !isId(note.id) || isFirst(note.id)) return note;
    const { pageId: _, ...renamed } = note;
    return { ...renamed, id: newId() };
  });
}

/** Tells of each id whether it comes for the first time. */
function firstOnly(): (id: string) => boolean {
  const seen = new Set<string>();
  return (id) => seen.size < seen.add(id).size;
}

/** The record without those members that fail their check: it can do without each of them. */
function withoutWrong(record: PlainRecord, checks: Readonly<Record<string, Check>>): PlainRecord {
  const isWrong = ([name, value]: readonly [string, unknown]) =>
    value !== undefined && own(checks, name)?.(value) === false;
  const members = Object.entries(record);
  if (!members.some(isWrong)) return record;
  return Object.fromEntries(members.filter((member) => !isWrong(member)));
}

function withWholeCover(page: PlainRecord): PlainRecord {
  const cover = page.coverPhoto;
  if (!isPlainRecord(cover) || !isNumber(cover.width) || !isNumber(cover.height)) return page;
  if (!isPhotoName(cover.file)) return withoutWrong(page, { coverPhoto: () => false });
  if (cover.width > 0 && cover.height > 0) return page;
  return { ...page, coverPhoto: { ...cover, width: 1, height: 1 } };
}

function withDistinctNotes(page: PlainRecord): PlainRecord {
  if (!Array.isArray(page.blockIds) || !page.blockIds.every(isId)) return page;
  const blockIds = [...new Set(page.blockIds)];
  return blockIds.length === page.blockIds.length ? page : { ...page, blockIds };
}

function repairSegment(segment: unknown): unknown {
  if (!isPlainRecord(segment)) return segment;
  if (segment.type === 'photo') return repairPhoto(segment);
  const hasRows = KINDS_WITH_ITEMS.has(segment.type);
  return hasRows ? segment : withoutWrong(segment, { items: () => false });
}

const KINDS_WITH_ITEMS = new Set<unknown>([...ROW_KINDS, 'table']);

function repairPhoto(photo: PlainRecord): PlainRecord {
  const whole = withoutWrong(photo, { asks: listOf(isText), items: () => false });
  const { width, height } = photo;
  if (!optional(isNumber)(width) || !optional(isNumber)(height)) return whole;
  if (Number(width) > 0 && Number(height) > 0) return whole;
  const sized = (size: unknown) => (Number(size) > 0 ? size : 1);
  return { ...whole, width: sized(width), height: sized(height) };
}

/** Segments and rows whose id is taken within the note get a new one. */
function withDistinctIds(segments: readonly unknown[]): readonly unknown[] {
  const isFirst = firstOnly();
  const renew = (holder: unknown) =>
    isPlainRecord(holder) && isId(holder.id) && !isFirst(holder.id)
      ? { ...holder, id: newId() }
      : holder;
  const renewItems = (holder: unknown): unknown => {
    if (!isPlainRecord(holder) || !Array.isArray(holder.items)) return holder;
    const items = mapChanged(holder.items, renew);
    return items === holder.items ? holder : { ...holder, items };
  };
  return mapChanged(segments, (segment) => {
    const renewed = renewItems(renew(segment));
    if (!isPlainRecord(renewed) || renewed.type !== 'columns') return renewed;
    const left = renewItems(renewed.left);
    const right = renewItems(renewed.right);
    return left === renewed.left && right === renewed.right ? renewed : { ...renewed, left, right };
  });
}
