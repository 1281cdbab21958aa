import { valuesOf, withChanges } from '@/model/layeredMap';
import { insertAt, moveWithin } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import { newId } from '@/model/newId';
import { withBlocks } from '@/model/notes/noteOperations';
import { reuseSegment } from '@/model/notes/reuse';
import { own } from '@/model/own';
import type { Block, Millis, NoteData, Page, Segment } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';
import { createdNow } from '@/model/time/utcOffset';

/** What a page without a title is called wherever it needs a name. */
export const UNTITLED_PAGE = 'Untitled page';

export function makePage(title = '', createdAt: Millis): Page {
  return { id: newId(), title, subtitle: '', createdAt, updatedAt: createdAt, blockIds: [] };
}

/** The data with the page, in the place of one with the same id. */
export function addPage(data: NoteData, page: Page): NoteData {
  return { ...data, pages: { ...data.pages, [page.id]: page } };
}

export function updatePage(
  data: NoteData,
  pageId: string,
  change: (page: Page) => Page,
  updatedAt: Millis,
): NoteData {
  const page = own(data.pages, pageId);
  const changed = page && change(page);
  return !changed || changed === page ? data : addPage(data, { ...changed, updatedAt });
}

/** The page's notes in its own order. */
export function pageBlocks(data: NoteData, pageId: string): Block[] {
  const ids = own(data.pages, pageId)?.blockIds ?? [];
  return ids.flatMap((id) => own(data.blocks, id) ?? []);
}

/** Puts notes that stand on no day onto the page, at its end when no index is given. */
export function insertPageBlocks(
  data: NoteData,
  pageId: string,
  blocks: readonly Block[],
  index: number | undefined,
  updatedAt: Millis,
): NoteData {
  const ids = blocks.map((block) => block.id);
  const placed = updatePage(
    data,
    pageId,
    (page) => ({ ...page, blockIds: insertAt(page.blockIds, ids, index) }),
    updatedAt,
  );
  if (placed === data || blocks.length === 0) return data;
  return withBlocks(
    placed,
    blocks.map((block) => ({ ...block, pageId })),
  );
}

export function insertPageBlock(
  data: NoteData,
  pageId: string,
  block: Block,
  index: number | undefined,
  updatedAt: Millis,
): NoteData {
  return insertPageBlocks(data, pageId, [block], index, updatedAt);
}

export function movePageBlock(
  data: NoteData,
  pageId: string,
  from: number,
  to: number,
  updatedAt: Millis,
): NoteData {
  return updatePage(
    data,
    pageId,
    (page) => {
      const blockIds = moveWithin(page.blockIds, from, to);
      return blockIds === page.blockIds ? page : { ...page, blockIds };
    },
    updatedAt,
  );
}

/**
 * Removes the page with its notes; only saved ones live on, in the Saved list. `gone` names
 * everything that was removed. Stubs that point to the page stay on their days.
 */
export function deletePage(
  data: NoteData,
  pageId: string,
  updatedAt: Millis,
): { readonly data: NoteData; readonly gone: readonly string[] } {
  const page = own(data.pages, pageId);
  if (!page) return { data, gone: [] };
  const { [pageId]: _deleted, ...pages } = data.pages;
  // Saved notes and stubs remember the page by its last title.
  const title = page.title || UNTITLED_PAGE;
  const notes = pageBlocks(data, pageId);
  const left = notes.map((block) => {
    const kept = block.saved ? { ...offPage(block, title), updatedAt } : undefined;
    return [block.id, kept] as const;
  });
  const stubs = valuesOf(data.blocks)
    .filter((block) => block.movedTo === pageId && block.title !== title)
    .map((block) => [block.id, { ...block, title, updatedAt }] as const);
  const changes = [...left, ...stubs];
  return {
    data: { ...data, blocks: withChanges(data.blocks, Object.fromEntries(changes)), pages },
    gone: [pageId, ...notes.filter((block) => !block.saved).map((block) => block.id)],
  };
}

/** The note as it stands in the Saved list alone, once it is no longer on its page. */
export function offPage({ pageId: _, ...block }: Block, title: string): Block {
  return { ...block, saved: true, standalone: true, fromPage: title || UNTITLED_PAGE };
}

/** Copies the page's words and looks, not its place among the other pages. */
export function duplicatePage(
  data: NoteData,
  pageId: string,
  createdAt: Millis,
): { readonly data: NoteData; readonly pageId: string } {
  const source = own(data.pages, pageId);
  if (!source) return { data, pageId };
  const { subtitle, color, shade, locked } = source;
  const copy: Page = {
    ...makePage(`${source.title || UNTITLED_PAGE} copy`, createdAt),
    subtitle,
    ...(color && { color }),
    ...(shade && { shade }),
    ...(locked && { locked }),
  };
  const blocks = pageBlocks(data, pageId).map(({ title, titlePlaceholder, segments }) => ({
    ...makeReusedBlock(title, segments, createdAt),
    ...(titlePlaceholder && { titlePlaceholder }),
  }));
  return {
    data: insertPageBlocks(addPage(data, copy), copy.id, blocks, undefined, createdAt),
    pageId: copy.id,
  };
}

/** A new note with copies of the segments, ready to be used again. */
export function makeReusedBlock(
  title: string,
  segments: readonly Segment[],
  createdAt: Millis,
): Block {
  return {
    id: newId(),
    dayKey: dayKeyFor(createdAt),
    ...createdNow(createdAt),
    updatedAt: createdAt,
    title,
    segments: segments.map((segment) => reuseSegment(segment, 'duplicate')),
    saved: false,
  };
}

/** Unticks every checklist of the page. */
export function resetChecklists(data: NoteData, pageId: string, updatedAt: Millis): NoteData {
  const unticked = pageBlocks(data, pageId).flatMap((block) => {
    const segments = mapChanged(block.segments, untick);
    return segments === block.segments ? [] : { ...block, segments, updatedAt };
  });
  return unticked.length > 0 ? withBlocks(data, unticked) : data;
}

const untick = (segment: Segment): Segment =>
  segment.type !== 'checklist' || tickedIn(segment) === 0
    ? segment
    : { ...segment, items: segment.items.map((item) => ({ ...item, done: false })) };

const tickedIn = (segment: Segment): number =>
  segment.type === 'checklist' ? segment.items.filter((item) => item.done).length : 0;

export const tickedCount = (data: NoteData, pageId: string): number =>
  pageBlocks(data, pageId)
    .flatMap((block) => block.segments)
    .reduce((count, segment) => count + tickedIn(segment), 0);
