// Mends small damage in a backup without touching a word. The checks of single records would refuse it, or not
// see it. Each function returns the very record it was given when there is nothing to mend.
import { isId, isNumber, isPlainRecord, type PlainRecord } from '@/model/exchange/checkValues';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import type { Block } from '@/model/records';

export function repairPage(page: unknown): unknown {
  return isPlainRecord(page) ? withDistinctNotes(withWholeCover(page)) : page;
}

export function repairNote(note: unknown): unknown {
  if (!isPlainRecord(note) || !Array.isArray(note.segments)) return note;
  const segments = mapChanged(withDistinctIds(note.segments), withPhotoSize);
  return segments === note.segments ? note : { ...note, segments };
}

/** Of several notes with one id the first keeps it, and the others get new ones. */
export function renameRepeated(notes: readonly Block[]): readonly Block[] {
  const isFirst = firstOnly();
  return mapChanged(notes, (note) => (isFirst(note.id) ? note : { ...note, id: newId() }));
}

/** Tells of each id whether it comes for the first time. */
function firstOnly(): (id: string) => boolean {
  const seen = new Set<string>();
  return (id) => seen.size < seen.add(id).size;
}

function withWholeCover(page: PlainRecord): PlainRecord {
  const cover = page.coverPhoto;
  if (!isPlainRecord(cover) || !isNumber(cover.width) || !isNumber(cover.height)) return page;
  if (cover.width > 0 && cover.height > 0) return page;
  return { ...page, coverPhoto: { ...cover, width: 1, height: 1 } };
}

function withDistinctNotes(page: PlainRecord): PlainRecord {
  if (!Array.isArray(page.blockIds) || !page.blockIds.every(isId)) return page;
  const blockIds = [...new Set(page.blockIds)];
  return blockIds.length === page.blockIds.length ? page : { ...page, blockIds };
}

/** A photo may come without its size. */
function withPhotoSize(segment: unknown): unknown {
  if (!isPlainRecord(segment) || segment.type !== 'photo') return segment;
  const { width = 1, height = 1 } = segment;
  return width === segment.width && height === segment.height
    ? segment
    : { ...segment, width, height };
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
